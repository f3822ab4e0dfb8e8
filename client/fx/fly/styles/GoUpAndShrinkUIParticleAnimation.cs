using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A reward jumps up and shrinks.</summary>
public class GoUpAndShrinkUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "GoUpAndShrink";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        jumpPower = paramDic.Number("jumpPower", 50),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
        fixedDelay = paramDic.Number("delay", 0),
        toScale = paramDic.Number("toScale", 0),
        followTarget = paramDic.Find<Transform>("followTarget"),
        rootTransform = paramDic.Find<Transform>("rootTransform"),
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float jumpPower, spawnDelay, fixedDelay, toScale;
        public Transform? followTarget, rootTransform;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay + context.fixedDelay;
            if (context.followTarget != null) Follow(context.followTarget, context.rootTransform, evenUnseen: true);
            particle.SetActive(true);
            (transform.LocalPosition, transform.LocalScale) = (context.startPos, Vector3.One);
            Keep(transform.TweenScale(context.toScale, context.duration).WithDelay(delay));
            Keep(transform.TweenLocalJump(context.endPos, context.jumpPower, 1, context.duration).WithDelay(delay)).OnComplete(OnStepFinishEvent);
        }
    }
}
