using Cinderhold.Engine;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>The first component below an object: each child, and all below it, before the next one.</summary>
    public static T? FindChildTypeRecursive<T>(Transform parent) where T : Component
    {
        foreach (var child in parent.Children)
            if ((child.SceneObject.GetComponent<T>() ?? FindChildTypeRecursive<T>(child)) is { } found)
                return found;
        return null;
    }

    public static T GetOrAddComponent<T>(SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent<T>();

    /// <summary>Where the active parts of an object stand in the drawing order.</summary>
    public static void SetRenderLayerAndOrder(SceneObject sceneObject, string sortingLayerName, int sortingOrder)
    {
        foreach (var renderer in sceneObject.GetComponentsInChildren<Renderer>())
        {
            renderer.SortingLayerName = sortingLayerName;
            renderer.SortingOrder = sortingOrder;
        }
    }
}
