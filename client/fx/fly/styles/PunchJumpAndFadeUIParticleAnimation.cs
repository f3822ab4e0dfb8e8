using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A number or icon punches, jumps and fades.</summary>
public class PunchJumpAndFadeUIParticleAnimation : BaseParticleAnimation
{
    private const float punchTime = 0.25f;

    public override string type => "PunchJumpAndFade";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        startScale = paramDic.Number("startScale", 1),
        endScale = paramDic.Number("endScale", 2),
        jumpPower = paramDic.Number("jumpPower", 50),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
        followTarget = paramDic.Find<Transform>("followTarget"),
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float startScale, endScale, jumpPower, spawnDelay;
        public Transform? followTarget;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay;
            if (context.followTarget != null) Follow(context.followTarget);
            particle.SetActive(true);
            transform.LocalScale = new(context.startScale);
            Keep(transform.TweenPunchScale(new(context.endScale), punchTime, 1, 0).WithDelay(delay));
            transform.LocalPosition = context.startPos - FollowerPlace;
            Keep(transform.TweenLocalJump(context.endPos - FollowerPlace, context.jumpPower, 1, context.duration).WithDelay(delay))
                .OnComplete(OnStepFinishEvent);
            Fade(0, delay + punchTime, context.duration - punchTime);
        }
    }
}
