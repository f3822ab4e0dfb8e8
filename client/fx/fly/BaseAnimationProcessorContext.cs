using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>What all flights of one emission share. Each style adds what it reads from the caller's parameters.</summary>
public class BaseAnimationProcessorContext
{
    public List<SceneObject> sceneObjectList = [];
    public Vector3 startPos, endPos;
    public float duration;
    public Action<SceneObject>? onStepComplete;
    public Action<object?, List<SceneObject>>? onAllComplete;
    public Action<SceneObject>? onStart;

    /// <summary>Flights that are not over.</summary>
    public int processorNum;
    public BaseAnimationHandler? baseHandler;

    /// <summary>Handed back at the end.</summary>
    public object? data;

    // For objects that are made from a template first.
    public string? templatePath;
    public int count;
    public Action<SceneObject>? initializer;
    public bool autoActive;
    public Action<BaseAnimationHandler, BaseAnimationProcessorContext, List<SceneObject>>? onLoadComplete;
}
