using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>An icon shakes and fades.</summary>
public class ShakeAndFadeUIParticleAnimation : BaseParticleAnimation
{
    private const int Vibrato = 50;
    private const float Randomness = 90;

    public override string type => "UIShakeAndFade";

    protected override BaseAnimationProcessorContext CreateProcessorContext(float duration, Dictionary<string, object>? paramDic)
    {
        float shakeTime = paramDic.Number("shakeTime", 0), fadeTime = paramDic.Number("fadeTime", 0);
        return new ProcessorContext
        {
            strength = paramDic.Place("strength", new Vector3(20)),
            shakeTime = shakeTime,
            fadeTime = fadeTime,
            shakeDelay = duration - shakeTime,
            fadeDealy = duration - fadeTime,
            spawnDelay = 1 / paramDic.Number("spawnSpeed", 20),
            followTarget = paramDic.Find<Transform>("followTarget"),
        };
    }

    protected override IParticleProcessor CreateProcessor(int index, SceneObject sceneObject, BaseAnimationProcessorContext baseContext) =>
        new AnimationProcessor(index, sceneObject, (ProcessorContext)baseContext);

    private class ProcessorContext : BaseAnimationProcessorContext
    {
        public Vector3 strength;
        public float shakeTime, fadeTime, spawnDelay, shakeDelay, fadeDealy;
        public Transform? followTarget;
    }

    private class AnimationProcessor : FlightProcessor
    {
        private TweenAlpha? tweenAlpha;

        public AnimationProcessor(int index, SceneObject particle, ProcessorContext context) : base(particle, context)
        {
            float delay = index * context.spawnDelay;
            if (context.followTarget != null) Follow(context.followTarget);
            particle.SetActive(true);
            transform.LocalPosition = context.startPos - FollowerPlace;
            Keep(transform.TweenShakePosition(context.shakeTime, context.strength, Vibrato, Randomness).WithDelay(delay)).OnComplete(OnStepFinishEvent);
            tweenAlpha = Fade(0, delay + context.fadeDealy, context.shakeTime);
        }

        protected override void Land()
        {
            base.Land();
            if (tweenAlpha == null) return;
            tweenAlpha.ResetToBeginning();
            tweenAlpha.Enabled = false;
            Tweens.Kill(tweenAlpha);
            tweenAlpha = null;
        }
    }
}
