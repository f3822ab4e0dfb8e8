namespace Cinderhold;

/// <summary>What scripts may reach of the game's own widgets.</summary>
internal static class WidgetBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(AtlasNameConst));
        list.Whole(typeof(UIAtlasSpriteInfoCollector));
        list.Whole(typeof(UIUtil));
        list.Whole(typeof(GameButton));

        // Widgets of the game's own, and small services around them
        list.Whole(typeof(UITools));
        list.Whole(typeof(UiUtils));
        list.Whole(typeof(AtlasUtil));
        list.Whole(typeof(ExUiMath));
        list.Whole(typeof(MultipleAtlasSpriteWrapper));
        list.Whole(typeof(HUDRoot));
        list.Whole(typeof(UIFollowTarget));
        list.Whole(typeof(EventTriggerListener));
        list.Whole(typeof(BehaviourEventListener));
        list.Whole(typeof(UIUpdateEventListener));
        list.Whole(typeof(UIPanelDepthEdit));
        list.Whole(typeof(Tessary.UiEx.UIButton));
        list.Whole(typeof(PressScale));
        list.Whole(typeof(ButtonScale));
        list.Whole(typeof(ButtonScale1));
        list.Whole(typeof(UIButtonClick));
        list.Whole(typeof(CheckBox));
        list.Whole(typeof(LabelSpriteComponent));
        list.Whole(typeof(ScaledLabelSpriteComponent));
        list.Whole(typeof(LabelSpriteCentering));
        list.Whole(typeof(UIStarSprite));
        list.Whole(typeof(UIStringBuilderNoWrapLabel));
        list.Whole(typeof(UIMask));
        list.Whole(typeof(UiParticleMask));
        list.Whole(typeof(RendererToWidget));
        list.Whole(typeof(UiSpriteRendererToWidget));
        list.Whole(typeof(UiParticleToWidget));
        list.Whole(typeof(EasyWidgetDepthHelper));
        list.Whole(typeof(EmojiManager));
        list.Whole(typeof(TweenProgress));
        list.Whole(typeof(SyncTweenAlpha));
        list.Whole(typeof(AutoPlay));
        list.Whole(typeof(AutoRun));
        list.Whole(typeof(UTweener));
        list.Whole(typeof(UTweenGroup));
        list.Whole(typeof(UTweenAlpha));
        list.Whole(typeof(UTweenPosition));
        list.Whole(typeof(UTweenRotation));
        list.Whole(typeof(UTweenScale));
        list.Whole(typeof(UTweenWidth));
        list.Whole(typeof(UTweenHight));
        list.Whole(typeof(UTweenImage));

        // Taken or given by members above
        list.PassOn(typeof(UIPlaceHolderWidget));
    }
}
