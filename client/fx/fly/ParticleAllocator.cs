using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using Drowsel.Util;

namespace ParticleEffect;

/// <summary>Takes the objects of emissions from the pool and returns them.</summary>
public static class ParticleAllocator
{
    public static List<SceneObject> Allocator(SceneObject? template, int count, Action<SceneObject>? initializer = null) =>
        template == null ? [] : Spawn(template!, template!.Name, count, initializer, true);

    public static SceneObject? Allocator(SceneObject? template, Action<SceneObject>? initializer = null, bool autoActive = true) =>
        template == null ? null : SpawnOne(template!, template!.Name, initializer, autoActive);

    public static SceneObject? Allocator(SceneObject? template, string cacheName, Action<SceneObject>? initializer = null, bool autoActive = true) =>
        template == null ? null : SpawnOne(template!, cacheName, initializer, autoActive);

    public static SceneObject? Allocator(string templatePath, Action<SceneObject>? initializer = null, bool autoActive = true) =>
        Load(templatePath) is { } template ? SpawnOne(template, templatePath, initializer, autoActive) : null;

    public static List<SceneObject> Allocator(string templatePath, int count, Action<SceneObject>? initializer = null, bool autoActive = true) =>
        Load(templatePath) is { } template ? Spawn(template, templatePath, count, initializer, autoActive) : [];

    public static void Recyle(SceneObject go) => SceneObjectPool2.instance.Recycle(go, true);

    /// <summary>
    /// Returns the objects to the pool. The parameters are those of an emission's onAllComplete, so that this method can be passed
    /// there.
    /// </summary>
    public static void Recyle(object? data, List<SceneObject>? goList) => Recyle(goList, true);

    public static void Recyle(List<SceneObject>? goList) => Recyle(goList, true);

    public static void Recyle(List<SceneObject>? goList, bool moveToPoolParent)
    {
        if (goList == null) return;
        foreach (var go in goList) SceneObjectPool2.instance.Recycle(go, moveToPoolParent);
    }

    private static SceneObject? Load(string path) =>
        ResourceFacade.instance.LoadTemplate(path, true) is SceneObject template && template != null ? template : null;

    private static List<SceneObject> Spawn(SceneObject template, string name, int count, Action<SceneObject>? initializer, bool autoActive)
    {
        var spawned = new List<SceneObject>();
        for (int i = 0; i < count; i++)
            if (SpawnOne(template, name, initializer, autoActive, count) is { } one) spawned.Add(one);
        return spawned;
    }

    private static SceneObject? SpawnOne(SceneObject template, string name, Action<SceneObject>? initializer, bool autoActive, int preAllocateCount = 1)
    {
        var spawned = SceneObjectPool2.instance.Spawn(template, preAllocateCount, autoActive, name);
        if (spawned != null) initializer?.Invoke(spawned!);
        return spawned;
    }
}
