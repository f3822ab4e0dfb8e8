using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A way to fly, by name.</summary>
public interface IParticleAnimation
{
    string type { get; }

    /// <summary>Flies objects that are there already.</summary>
    BaseAnimationHandler StartAnimation(List<SceneObject> particleSet, Vector3 startPos, Vector3 endPos, float duration, Action<SceneObject>? onStepComplete,
        Action<object?, List<SceneObject>>? onAllComplete, Dictionary<string, object>? paramDic, Action<SceneObject>? onStart, object? data);

    /// <summary>Loads a template first, and flies copies of it.</summary>
    BaseAnimationHandler StartAnimation(string templatePath, int count, Action<SceneObject>? initializer,
        bool autoActive, Vector3 startPos, Vector3 endPos, float duration,
        Action<SceneObject>? onStepComplete, Action<object?, List<SceneObject>>? onAllComplete,
        Dictionary<string, object>? paramDic, Action<SceneObject>? onStart, object? data);

    void StopAllAnimation();
}
