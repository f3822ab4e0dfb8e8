using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// Children, components and layers.
public static partial class LuaHelper
{
    private const string EngineNamespace = "Cinderhold.Engine";

    /// <summary>A descendant by its path: "pivot/trail_1".</summary>
    public static SceneObject? GetChild(SceneObject sceneObject, string path) => sceneObject.Transform.Find(path)?.SceneObject;

    public static Transform[] GetAllChild(SceneObject sceneObject) => [.. sceneObject.Transform.Children];

    public static Component? FindComponent(Transform transform, string? path, Type type) =>
        (string.IsNullOrEmpty(path) ? transform : transform.Find(path))?.SceneObject.GetComponent(type);

    /// <summary>Nothing is added when the path leads nowhere.</summary>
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

    /// <summary>Stops at what is on the layer already, whatever lies below it.</summary>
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

    /// <summary>A type by its name: the game's own first, then the engine's, then any other that is loaded.</summary>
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
