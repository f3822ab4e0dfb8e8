using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>The data that all flights of one emission share. Each style adds its own parameters.</summary>
public class BaseAnimationProcessorContext
{
    public List<SceneObject> sceneObjectList = [];
    public Vector3 startPos, endPos;
    public float duration;
    public Action<SceneObject>? onStepComplete;
    public Action<object?, List<SceneObject>>? onAllComplete;
    public Action<SceneObject>? onStart;

    /// <summary>The number of flights that have not ended.</summary>
    public int processorNum;
    public BaseAnimationHandler? baseHandler;

    /// <summary>A value of the caller, which is passed to <see cref="onAllComplete"/>.</summary>
    public object? data;

    // Only for emissions that create their objects from a template.
    public string? templatePath;
    public int count;
    public Action<SceneObject>? initializer;
    public bool autoActive;
    public Action<BaseAnimationHandler, BaseAnimationProcessorContext, List<SceneObject>>? onLoadComplete;
}
