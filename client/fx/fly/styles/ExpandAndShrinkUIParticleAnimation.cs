using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects grow and shrink back where they are.</summary>
public class ExpandAndShrinkUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "ExpandAndShrink";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic)
    {
        float stayTime = paramDic.Number("stayTime", 1);
        return new ProcessorContext
        {
            startScale = paramDic.Number("startScale", 0.2f),
            endScale = paramDic.Number("endScale", 1),
            spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
            stayTime = stayTime,
            expandTime = (duration - stayTime) * 0.5f,
        };
    }

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float startScale, endScale, stayTime, spawnDelay, expandTime;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay;
            particle.SetActive(true);
            transform.LocalScale = new(context.startScale);
            Keep(transform.TweenScale(context.endScale, context.expandTime).WithDelay(delay));
            Keep(transform.TweenScale(context.startScale, context.expandTime).WithDelay(delay + context.stayTime)).OnComplete(OnStepFinishEvent);
        }
    }
}
