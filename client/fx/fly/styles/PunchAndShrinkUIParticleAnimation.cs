using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>An item is enlarged for a moment, and then shrinks until it is gone.</summary>
public class PunchAndShrinkUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "PunchAndShrink";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic)
    {
        float stayTime = paramDic.Number("stayTime", 1);
        return new ProcessorContext
        {
            startScale = paramDic.Number("startScale", 0.2f),
            endScale = paramDic.Number("endScale", 1),
            punchScale = paramDic.Number("punchScale", 1.5f),
            spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
            stayTime = stayTime,
            punchTime = (duration - stayTime) * 0.5f,
            followTarget = paramDic.Find<Transform>("followTarget"),
            setParentToUIPool = paramDic.Flag("setParentToUIPool", true),
        };
    }

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float startScale, endScale, punchScale, stayTime, spawnDelay, punchTime;
        public Transform? followTarget;
        public bool setParentToUIPool;
    }

    private class AnimationProcessor : FlightProcessor
    {
        private readonly bool _comesBack;

        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            _comesBack = context.setParentToUIPool;
            float delay = index * context.spawnDelay;
            if (context.followTarget != null) Follow(context.followTarget);
            (Follower ?? transform).Position = context.startPos;
            particle.SetActive(true);
            transform.LocalScale = new(context.endScale);
            Keep(transform.TweenPunchScale(new(context.punchScale), context.punchTime, 1, 0).WithDelay(delay));
            Keep(transform.TweenScale(context.startScale, context.punchTime).WithDelay(delay + context.stayTime)).OnComplete(OnStepFinishEvent);
        }

        protected override void Land()
        {
            // The object must leave the carrier, which returns to its pool.
            if (_comesBack) base.Land();
            else if (Follower is { } follower) transform.SetParent(follower.Parent);
        }
    }
}
