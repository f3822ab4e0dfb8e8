using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Drowsel.Util;

namespace ParticleEffect;

/// <summary>Resources burst out around a point of the scene, all at once, then fly to a target.</summary>
public class CollectResourceParticleAnimation : BaseParticleAnimation
{
    private const float NearTime = 0.05f, NearDistance = 75;

    public override string type => "CollectResourceParticleAnimation";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic) => new ProcessorContext
    {
        radius = paramDic.Number("radius", 3),
        randomHeight = paramDic.Number("randomHeight", 0.5f),
        requestEndPos = paramDic.Find<ParticleEffectManager.RequestEndPosDelegate>("requestEndPos"),
        rootTransform = paramDic.Find<Transform>("rootTransform"),
        useLocal = paramDic.Flag("useLocal", false),
        endScale = paramDic.Number("endScale", 1),
        localScale = paramDic.Number("localScale", 1),
    };

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public const float phase1Time = 1, phase2Time = 0.7f;

        public float radius, randomHeight, localScale, endScale;
        public ParticleEffectManager.RequestEndPosDelegate? requestEndPos;
        public Transform? rootTransform;
        public bool useLocal;
    }

    private class AnimationProcessor : FlightProcessor
    {
        protected override Transform Root => SceneObjectPool2.instance.poolParent;

        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            var carrier = Carry(context.rootTransform);
            transform.LocalScale = new(context.localScale);
            particle.SetActive(true);
            StartOutOfStep();
            carrier.LocalScale = new(context.endScale);
            if (context.useLocal) carrier.LocalPosition = context.startPos;
            else carrier.Position = context.startPos;

            var place = PlaceAround(index, context);
            float burst = context.radius > 0 ? ProcessorContext.phase1Time * Vector3.Distance(place, context.startPos) / context.radius : 0;
            Keep(Move(carrier, place, burst, context.useLocal).WithEase(context.useLocal ? Ease.InOutCubic : Ease.OutQuad));
            Keep(carrier.TweenScale(0.7f, ProcessorContext.phase2Time).WithEase(Ease.InQuart).WithDelay(burst));
            FlyHome(carrier, ProcessorContext.phase2Time, burst, Time.Now + burst, context.requestEndPos,
                static (left, distance) => left <= NearTime || distance <= NearDistance, context.useLocal);
        }

        protected override void Land()
        {
            base.Land();
            if (particle.GetComponent<TweenRotation>() is { } turning && turning != null) turning.Enabled = false;
        }

        /// <summary>Returns a random place near the source: to its right for even indices, to its left for odd ones.</summary>
        private static Vector3 PlaceAround(int index, ProcessorContext context)
        {
            float distance = EngineRandom.Value * context.radius;
            bool right = index % 2 == 0;
            float angle = (right ? EngineRandom.Range(0f, 75) : EngineRandom.Range(105f, 180)) / 360 * MathF.PI;
            var (sin, cos) = MathF.SinCos(angle);
            var away = right ? new Vector3(cos, sin, 0) : new Vector3(-sin, cos, 0);
            return context.startPos + away * distance + new Vector3(0, EngineRandom.Range(-context.randomHeight, context.randomHeight), 0);
        }

        private void StartOutOfStep()
        {
            if (transform.ChildCount == 0 || transform.GetChild(0).GetComponent<ClipPlayer>() is not { } player
                || player == null || player.Clip is not { } clip) return;
            if (player[clip.Name] is { } state) state.Time = EngineRandom.Range(0, clip.FrameRate);
        }
    }
}
