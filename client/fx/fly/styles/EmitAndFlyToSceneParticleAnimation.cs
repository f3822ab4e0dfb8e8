using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Drowsel.Util;

namespace ParticleEffect;

/// <summary>Objects burst out over a place of the scene, rocking, and fly to a target that may move.</summary>
public class EmitAndFlyToSceneParticleAnimation : BaseParticleAnimation
{
    private const float Rocking = 10;

    public override string type => "EmitAndFlyToScene";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        radius = paramDic.Number("radius", 3),
        height = paramDic.Number("height", 5),
        randomHeight = paramDic.Number("randomHeight", 0.5f),
        spawnDelay = 1 / paramDic.Number("spawnSpeed", 10),
        delay = paramDic.Number("delay", 0),
        requestEndPos = paramDic.Find<ParticleEffectManager.RequestEndPosDelegate>("requestEndPos"),
        rootTransform = paramDic.Find<Transform>("rootTransform"),
        useLocal = paramDic.Flag("useLocal", false),
        endScale = paramDic.Number("endScale", 1),
        localScale = paramDic.Number("localScale", 1),
        phase1Time = duration * 0.7f,
        phase2Time = duration - duration * 0.7f,
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public float radius, height, randomHeight, delay, spawnDelay, phase1Time, phase2Time, localScale, endScale;
        public ParticleEffectManager.RequestEndPosDelegate? requestEndPos;
        public Transform? rootTransform;
        public bool useLocal;
    }

    private class AnimationProcessor : FlightProcessor
    {
        protected override Transform Root => SceneObjectPool2.instance.poolParent;

        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay + context.delay, leave = delay + context.phase1Time;
            var carrier = Carry(context.rootTransform);
            transform.LocalScale = new(context.localScale);
            particle.SetActive(true);

            carrier.LocalEulerAngles = new(0, EngineRandom.Range(0f, 360), 0);
            Keep(carrier.TweenLocalRotation(default, context.duration).WithEase(Ease.Linear).WithDelay(delay));
            transform.LocalEulerAngles = new(0, 0, -Rocking);
            Keep(transform.TweenTurn(new(0, 0, 2 * Rocking), 1).WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo)
                .WithDelay(delay + EngineRandom.Range(0, 0.5f)));

            carrier.LocalScale = new(0.01f);
            Keep(carrier.TweenScale(context.endScale, context.phase1Time).WithEase(Ease.OutBack).WithDelay(delay));
            if (context.useLocal) carrier.LocalPosition = context.startPos;
            else carrier.Position = context.startPos;

            var place = RandomPointOnPlane(context.startPos + Vector3.UnitZ * context.height, Vector3.UnitZ, context.radius);
            place.Y += EngineRandom.Range(-context.randomHeight, context.randomHeight);
            Keep(Move(carrier, place, context.phase1Time, context.useLocal).WithEase(Burst).WithDelay(delay));
            Keep(carrier.TweenScale(0.3f, context.phase2Time).WithEase(Ease.Linear).WithDelay(leave));
            FlyHome(carrier, context.phase2Time, leave, Time.Now + 2 * delay + context.phase1Time, context.requestEndPos,
                static (left, distance) => left <= 0 || distance < 1e-5f, context.useLocal);
        }

        private static Vector3 RandomPointOnPlane(Vector3 position, Vector3 normal, float radius)
        {
            Vector3 way;
            do way = Vector3.Cross(EngineRandom.InsideUnitSphere(), normal);
            while (way.LengthSquared() < 1e-10f);
            return position + Vector3.Normalize(way) * new Vector3(EngineRandom.Value * radius * 2, EngineRandom.Value * radius, EngineRandom.Value * radius);
        }
    }
}
