using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects pop up large, recoil a little, and fly.</summary>
public class ExpandOnCenterAndFlyUIParticleAnimation : BaseParticleAnimation
{
    private const float LargeScale = 200, SmallScale = 30;

    public override string type => "ExpandOnCenter";

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(sceneObject, baseContext);

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(SceneObject particle, BaseAnimationProcessorContext context) : base(particle, context)
        {
            float part = context.duration / 3;
            particle.SetActive(false);
            transform.Position = context.startPos;
            Keep(transform.TweenScale(LargeScale, part).WithEase(Ease.InOutElastic)).OnStart(() => particle.SetActive(true));
            Keep(transform.TweenLocalRotation(new(20, 20, -45), part).WithEase(Ease.OutCubic).WithDelay(part));
            Keep(Move(transform, new Vector3(context.endPos.X / -5, context.endPos.Y / -5, 0), part).WithEase(Ease.OutCubic).WithDelay(part));
            Keep(transform.TweenScale(SmallScale, part).WithEase(Ease.OutSine).WithDelay(2 * part));
            Keep(Move(transform, context.endPos, part).WithEase(Ease.OutSine).WithDelay(2 * part)).OnComplete(OnStepFinishEvent);
        }
    }
}
