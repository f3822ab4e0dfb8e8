using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects fly together in a straight line.</summary>
public class StraightFlyToUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "UIStraightFlyTo";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) =>
        new ProcessorContext { emitDelay = paramDic.Number("emitDelay", 0) };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float emitDelay;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            particle.SetActive(true);
            transform.LocalPosition = context.startPos;
            Keep(Move(transform, context.endPos, context.duration).WithEase(Ease.Linear).WithDelay(context.emitDelay)).OnComplete(OnStepFinishEvent);
        }
    }
}
