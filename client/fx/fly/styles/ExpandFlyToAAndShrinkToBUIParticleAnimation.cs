using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects grow while they hop to one place, wait, and shrink while they fly to another, where they punch.</summary>
public class ExpandFlyToAAndShrinkToBUIParticleAnimation : BaseParticleAnimation
{
    private const float punchTime = 0.15f;

    public override string type => "ExpandFlyToAAndShrinkToB";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic)
    {
        float stayTime = paramDic.Number("stayTime", 0), expandTime = paramDic.Number("expandTime", 1);
        return new ProcessorContext
        {
            startScale = paramDic.Number("startScale", 1),
            maxScale = paramDic.Number("maxScale", 2),
            endScale = paramDic.Number("endScale", 1),
            punchScale = paramDic.Number("punchScale", 1.5f),
            middlePos = paramDic.Place("middlePos", default),
            spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
            stayTime = stayTime,
            expandTime = expandTime,
            shrinkTime = duration - stayTime - expandTime - punchTime,
        };
    }

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float startScale, maxScale, endScale, punchScale, spawnDelay, stayTime, expandTime, shrinkTime;
        public Vector3 middlePos;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay, leave = delay + context.expandTime + context.stayTime;
            particle.SetActive(true);
            (transform.LocalPosition, transform.LocalScale) = (context.startPos, new(context.startScale));
            Keep(transform.TweenScale(context.maxScale, context.expandTime).WithEase(Ease.Linear).WithDelay(delay));
            Keep(transform.TweenLocalJump(context.middlePos, 1, 1, context.expandTime).WithEase(Ease.Linear).WithDelay(delay));
            Keep(transform.TweenScale(context.endScale, context.shrinkTime).WithEase(Ease.InExpo).WithDelay(leave));
            Keep(Move(transform, context.endPos, context.shrinkTime).WithEase(Ease.InBack).WithDelay(leave));
            Keep(transform.TweenPunchScale(new(context.punchScale), punchTime).WithDelay(leave + context.shrinkTime)).OnComplete(OnStepFinishEvent);
        }
    }
}
