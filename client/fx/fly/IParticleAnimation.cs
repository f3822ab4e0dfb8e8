using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A style of flights, which is registered by its name.</summary>
public interface IParticleAnimation
{
    string type { get; }

    /// <summary>Starts an emission of existing objects.</summary>
    BaseAnimationHandler StartAnimation(List<SceneObject> particleSet, Vector3 startPos, Vector3 endPos, float duration, Action<SceneObject>? onStepComplete,
        Action<object?, List<SceneObject>>? onAllComplete, Dictionary<string, object>? paramDic, Action<SceneObject>? onStart, object? data);

    /// <summary>Loads a template and starts an emission of its copies.</summary>
    BaseAnimationHandler StartAnimation(string templatePath, int count, Action<SceneObject>? initializer,
        bool autoActive, Vector3 startPos, Vector3 endPos, float duration,
        Action<SceneObject>? onStepComplete, Action<object?, List<SceneObject>>? onAllComplete,
        Dictionary<string, object>? paramDic, Action<SceneObject>? onStart, object? data);

    void StopAllAnimation();
}
