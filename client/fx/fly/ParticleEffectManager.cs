using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Starts flights of rewards and resources to their counters, in one of the registered styles.</summary>
public class ParticleEffectManager
{
    /// <summary>Returns the current position of a moving target.</summary>
    public delegate Vector3 RequestEndPosDelegate();

    // Objects of this style start from their current positions.
    private const string KeepsPlace = "NewEmitAndFlyToUI";

    private static ParticleEffectManager? _instance;

    private readonly Dictionary<string, IParticleAnimation> _animationMapping = [];

    public static ParticleEffectManager instance => _instance ??= new ParticleEffectManager();
    public static void ResetStatic() => _instance = null;

    public void RegisterAnimation(IParticleAnimation animation) => _animationMapping[animation.type] = animation;

    /// <summary>Starts an emission. Returns null when the style is not registered.</summary>
    /// <param name="paramDic">The parameters of the style by name.</param>
    public BaseAnimationHandler? Emit(string style, List<SceneObject> particleSet, Vector3 startPos, Vector3 endPos,
        float duration, Action<SceneObject>? onStepComplete,
        Action<object?, List<SceneObject>>? onAllComplete, Dictionary<string, object>? paramDic,
        Action<SceneObject>? onStart = null, bool sceneLayer = false, object? data = null)
    {
        if (_animationMapping.ContainsKey(style))
            return EmitSceneObjectAndPlay(style, particleSet, startPos, endPos, duration, onStepComplete, onAllComplete, paramDic, onStart, false, data);
        D.error("ParticleEffectStyle error: " + style);
        return null;
    }

    public BaseAnimationHandler? EmitSceneObjectAndPlay(string style, List<SceneObject> particleSet, Vector3 startPos, Vector3 endPos, float duration,
        Action<SceneObject>? onStepComplete, Action<object?, List<SceneObject>>? onAllComplete,
        Dictionary<string, object>? paramDic, Action<SceneObject>? onStart = null,
        bool sceneLayer = false, object? data = null)
    {
        if (!_animationMapping.TryGetValue(style, out var animation)) return null;
        foreach (var particle in particleSet) BaseParticleAnimation.MoveToRoot(particle, reset: style != KeepsPlace);
        return animation.StartAnimation(particleSet, startPos, endPos, duration, onStepComplete, onAllComplete, paramDic, onStart, data);
    }

    public void StopAllAnimation()
    {
        try
        {
            foreach (var animation in _animationMapping.Values) animation.StopAllAnimation();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public void ClearAllAnimation()
    {
        StopAllAnimation();
        _animationMapping.Clear();
    }
}
