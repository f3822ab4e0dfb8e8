using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects fly together from where they are.</summary>
public class NewEmitAndFlyToUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "NewEmitAndFlyToUI";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) =>
        new ProcessorContext { stayDelay = paramDic.Number("stayDelay", 0), flyTime = paramDic.Number("flyTime", 0) };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float stayDelay, flyTime;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            particle.SetActive(true);
            transform.LocalScale = new(1.7f);
            Keep(transform.TweenScale(0.7f, context.flyTime).WithEase(Ease.Linear).WithDelay(context.stayDelay));
            Keep(Move(transform, context.endPos, context.flyTime).WithEase(Ease.Linear).WithDelay(context.stayDelay)).OnComplete(OnStepFinishEvent);
        }
    }
}
