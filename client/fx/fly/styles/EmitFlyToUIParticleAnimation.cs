using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Objects burst out in a row, wait a moment, and fly to a target that may move.</summary>
public class EmitFlyToUIParticleAnimation : BaseParticleAnimation
{
    public override string type => "EmitFlyTo";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        cellWidth = paramDic.Number("cellWidth", 150),
        height = paramDic.Number("height", 200),
        angle = paramDic.Number("angle", 0),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 10),
        fixedDelay = paramDic.Number("delay", 0),
        stayDelay = paramDic.Number("stayDelay", 0),
        followTarget = paramDic.Find<Transform>("followTarget"),
        rootTransform = paramDic.Find<Transform>("rootTransform"),
        requestEndPos = paramDic.Find<ParticleEffectManager.RequestEndPosDelegate>("requestEndPos"),
        phase1Time = duration * 0.7f,
        phase2Time = duration - duration * 0.7f,
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float cellWidth, height, angle, fixedDelay, stayDelay, spawnDelay, phase1Time, phase2Time;
        public Transform? followTarget, rootTransform;
        public ParticleEffectManager.RequestEndPosDelegate? requestEndPos;
    }

    private class AnimationProcessor : FlightProcessor
    {
        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay + context.fixedDelay, leave = delay + context.phase1Time + context.stayDelay;
            if (context.followTarget != null) Follow(context.followTarget, context.rootTransform, evenUnseen: true);
            particle.SetActive(true);
            transform.LocalScale = new(0.01f);
            Keep(transform.TweenScale(1.7f, context.phase1Time).WithEase(Ease.OutBack).WithDelay(delay));
            transform.Position = context.startPos;
            var place = calculateEndPosition(index, context.sceneObjectList.Count, default, context.cellWidth, context.height, context.angle);
            Keep(Move(transform, place, context.phase1Time).WithEase(Burst).WithDelay(delay));
            Keep(transform.TweenScale(0.5f, context.phase2Time).WithEase(Ease.Linear).WithDelay(leave));
            FlyHome(transform, context.phase2Time, leave, Time.Now + delay + context.phase1Time, context.requestEndPos,
                static (left, distance) => left <= 0 || distance < 1e-5f, local: false);
        }
    }
}
