/*
 * Registers effect, animation, sound and rendering types so that scripts can work with them. AddTo
 * fills the list it is given in a single pass and keeps no state. Types whose members scripts use
 * go in through Whole; those that only travel through the signatures of such members go in through
 * PassOn. Each type is named with typeof, so renaming or removing a class without changing its
 * entry stops the build instead of failing later in a script.
 */
namespace Cinderhold;

/// <summary>Allows scripts to use members of the effect and sound classes.</summary>
internal static class EffectBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(AutoDestroy));
        list.Whole(typeof(DelayShow));
        list.Whole(typeof(game.FrameAnim.FrameAnimation));
        // The updater is registered whole, while GPUInstanceRendererGroup is only passed on at the
        // end.
        list.Whole(typeof(GPUInstanceRenderer.GPUInstanceRendererGroupUpdater));
        list.Whole(typeof(RandomSprite));
        list.Whole(typeof(ShakeEffect));
        list.Whole(typeof(SpriteShadow));
        list.Whole(typeof(UVAnimation));
        list.Whole(typeof(AudioFacade));
        list.Whole(typeof(AudioSourceData));
        list.Whole(typeof(GameAudioType));
        list.Whole(typeof(CommonAudioConst));
        list.Whole(typeof(IconType));

        // Effects
        list.Whole(typeof(SkeletonUIRenderer));
        list.Whole(typeof(SkeletonMaskMPB));
        list.Whole(typeof(SkeletonUtils));
        list.Whole(typeof(UIParticleWidget));
        list.Whole(typeof(EasyParticleGroup));
        list.Whole(typeof(EasyParticleLayer));
        list.Whole(typeof(UIParticleLoader));
        list.Whole(typeof(UIParticleToWidgetLoader));
        list.Whole(typeof(PoolParticleLifeController));
        list.Whole(typeof(FlyDropResource));
        list.Whole(typeof(ResPileAnim));
        list.Whole(typeof(ZFlyResIcon));
        list.Whole(typeof(FrameAnimationUI));
        list.Whole(typeof(SpriteRendererAnimation));
        list.Whole(typeof(AnimationConfig));
        list.Whole(typeof(AnimationEventListener));
        list.Whole(typeof(AnimationEventManager));
        list.Whole(typeof(AnimationCurveGetter));
        list.Whole(typeof(ParMove));
        list.Whole(typeof(AutoHide));
        list.Whole(typeof(TeleportEffectController));
        list.Whole(typeof(BakedAnimationPlayer));
        list.Whole(typeof(BlurBgComponent));
        list.Whole(typeof(BlurType));
        list.Whole(typeof(UIBlurTexture));
        list.Whole(typeof(DrawScreenMultiMaskCommand));
        list.Whole(typeof(BlackTextureMaskType));
        list.Whole(typeof(ShapeMaskProfile));
        list.Whole(typeof(GlobalShadow));
        list.Whole(typeof(EngineSpritePack));
        list.Whole(typeof(AdvancedEngineSpritePack));
        // typeof on the outer class does not name the types nested in it, so SingleSpriteInfo has
        // an entry of its own.
        list.Whole(typeof(AdvancedEngineSpritePack.SingleSpriteInfo));
        list.Whole(typeof(NormalRendererColorAdjustor));
        list.Whole(typeof(MaterialFloatParamDriver));
        list.Whole(typeof(UIAtlasWithMeshRenderer));
        list.Whole(typeof(SpriteColorTween));
        list.Whole(typeof(LayerManager));
        list.Whole(typeof(GameBatchRenderManager));
        list.Whole(typeof(IBatchRenderContext));
        list.Whole(typeof(GPUInstanceRenderer.GPUInstanceGlobalRenderer));
        list.Whole(typeof(GPUInstanceRenderer.GPUInstanceHelper));
        list.Whole(typeof(GPUInstanceRenderer.RendererSupportStatus));
        // This nested type is open to scripts although GPUInstanceRendererAsset, which encloses
        // it, is only passed on below.
        list.Whole(typeof(GPUInstanceRendererAsset.AnimationInfo));

        // Types that only occur as parameters or results of the members above
        list.PassOn(typeof(GPUInstanceRenderer.GPUInstanceRendererGroup));
        // The player of baked animations is registered whole above, while clip, model and frame
        // info are values that scripts receive and hand on. If a script has to use members of one
        // of them, its entry belongs with the Whole calls.
        list.PassOn(typeof(BakedAnimationClip));
        list.PassOn(typeof(BakedAnimationModel));
        list.PassOn(typeof(BakedFrameInfo));
        list.PassOn(typeof(CustomSkinnedMeshRenderer));
        list.PassOn(typeof(GPUInstanceRendererAsset));
    }
}
