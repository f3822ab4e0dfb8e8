using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Coins drift down and sway from side to side.</summary>
public class FlowDownUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "FlowDown";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        heightRange = paramDic.Number("heightRange", 50),
        widthRange = paramDic.Number("widthRange", 500),
        flowWidth = paramDic.Number("flowWidth", 100),
        flowWidthRange = paramDic.Number("flowWidthRange", 100),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
        shakeTimes = paramDic.Whole("shakeTimes", 4),
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float heightRange, widthRange, flowWidth, flowWidthRange, spawnDelay;
        public int shakeTimes;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay;
            var carrier = Carry();
            carrier.SceneObject.SetActive(false);
            particle.SetActive(true);
            carrier.LocalPosition = context.startPos + new Vector3(context.widthRange * EngineRandom.Range(-0.5f, 0.5f), 0, 0);
            Keep(carrier.TweenLocalY(context.endPos.Y + EngineRandom.Range(0, context.heightRange), context.duration).WithEase(Ease.Linear).WithDelay(delay))
                .OnStart(() => carrier.SceneObject.SetActive(true)).OnComplete(OnStepFinishEvent);

            float width = context.flowWidth + EngineRandom.Range(0, context.flowWidthRange);
            transform.LocalPosition = new(-width / 2, 0, 0);
            var sway = Keep(transform.TweenLocalX(width / 2, context.duration / context.shakeTimes)
                .WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo).WithDelay(delay));
            sway.GoTo(EngineRandom.Range(0, context.duration * 0.25f)); // so that the coins do not sway in step
        }
    }
}
