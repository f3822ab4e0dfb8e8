using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Coins drop and bounce on the ground.</summary>
public class FallDownUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "FallDown";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        heightRange = paramDic.Number("heightRange", 50),
        widthRange = paramDic.Number("widthRange", 500),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float heightRange, widthRange, spawnDelay;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            particle.SetActive(false);
            transform.LocalPosition = context.startPos + new Vector3(context.widthRange * EngineRandom.Range(-0.5f, 0.5f), 0, 0);
            Keep(transform.TweenLocalY(context.endPos.Y + EngineRandom.Range(0, context.heightRange), context.duration)
                .WithEase(Ease.OutBounce).WithDelay(index * context.spawnDelay)).OnStart(() => particle.SetActive(true)).OnComplete(OnStepFinishEvent);
        }
    }
}
