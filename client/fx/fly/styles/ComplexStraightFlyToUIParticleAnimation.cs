using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects follow one another in a line; each swings aside once.</summary>
public class ComplexStraightFlyToUIParticleAnimation : BaseParticleAnimation
{
    private const float Step = 0.3f, Swing = 100;

    public override string type => "ComUIStraightFlyTo";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) =>
        new ProcessorContext { delay = paramDic.Number("delay", 0) };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float delay;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * Step + context.delay, seconds = context.duration / context.sceneObjectList.Count;
            transform.Position = context.startPos;
            var carrier = Carry();
            particle.SetActive(true);
            Keep(transform.TweenLocalY(EngineRandom.Range(-Swing, Swing), seconds * 0.5f).WithEase(Ease.Linear).WithDelay(delay).WithLoops(2, LoopKind.Yoyo));
            Keep(Move(carrier, context.endPos, seconds).WithEase(Ease.Linear).WithDelay(delay)).OnStart(OnStartEvent).OnComplete(OnStepFinishEvent);
        }
    }
}
