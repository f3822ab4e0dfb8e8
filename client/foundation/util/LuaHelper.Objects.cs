using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// Helper methods for children, components and layers.
public static partial class LuaHelper
{
    private const string EngineNamespace = "Cinderhold.Engine";

    /// <summary>Finds a descendant by a path such as "pivot/trail_1".</summary>
    public static SceneObject? GetChild(SceneObject sceneObject, string path) => sceneObject.Transform.Find(path)?.SceneObject;

    public static Transform[] GetAllChild(SceneObject sceneObject) => [.. sceneObject.Transform.Children];

    public static Component? FindComponent(Transform transform, string? path, Type type) =>
        (string.IsNullOrEmpty(path) ? transform : transform.Find(path))?.SceneObject.GetComponent(type);

    /// <summary>Returns null when there is no object at the path.</summary>
    public static Component? GetOrAddComponent(SceneObject sceneObject, string path, Type type) =>
        GetChild(sceneObject, path) is { } child ? GetOrAddComponent(child, type) : null;

    public static Component GetOrAddComponent(SceneObject sceneObject, Type type) =>
        sceneObject.GetComponent(type) ?? sceneObject.AddComponent(type);

    public static Component? GetOrAddComponent(SceneObject sceneObject, string typeName) =>
        sceneObject.GetComponent(typeName) ?? (GetType(typeName) is { } type ? sceneObject.AddComponent(type) : null);

    public static T GetOrCreateComponent<T>(SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent<T>();

    public static bool IsNull(EngineObject? engineObject) => engineObject == null;

    public static void SetLayerSelf(SceneObject sceneObject, int layer) => sceneObject.Layer = layer;

    /// <summary>Stops at objects that already are on the layer, without checking their children.</summary>
    public static void SetLayer(SceneObject sceneObject, int layer)
    {
        if (sceneObject.Layer == layer) return;
        sceneObject.Layer = layer;
        foreach (var child in sceneObject.Transform.Children) SetLayer(child.SceneObject, layer);
    }

    public static void SetLayerByName(SceneObject sceneObject, string layerName)
    {
        var layer = Layers.Number(layerName);
        sceneObject.Layer = layer;
        foreach (var child in sceneObject.Transform.Children) SetLayer(child.SceneObject, layer);
    }

    /// <summary>Finds a type by name, first in the game, then in the engine, then in all loaded assemblies.</summary>
    public static Type? GetType(string typeName)
    {
        var own = typeof(LuaHelper).Assembly;
        return own.GetType(typeName)
            ?? own.GetType($"{nameof(Cinderhold)}.{typeName}")
            ?? GetEngineType(typeName)
            ?? AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(typeName)).FirstOrDefault(type => type != null);
    }

    public static Type? GetEngineType(string typeName) =>
        typeof(Component).Assembly.GetType(typeName.Contains(EngineNamespace) ? typeName : EngineNamespace + "." + typeName);
}
