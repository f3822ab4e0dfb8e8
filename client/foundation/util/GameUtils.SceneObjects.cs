using Cinderhold.Engine;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>Finds the first component below an object. All descendants of a child are searched before the next child.</summary>
    public static T? FindChildTypeRecursive<T>(Transform parent) where T : Component
    {
        foreach (var child in parent.Children)
            if ((child.SceneObject.GetComponent<T>() ?? FindChildTypeRecursive<T>(child)) is { } found)
                return found;
        return null;
    }

    public static T GetOrAddComponent<T>(SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent<T>();

    /// <summary>Sets the sorting layer and order of all active renderers of an object.</summary>
    public static void SetRenderLayerAndOrder(SceneObject sceneObject, string sortingLayerName, int sortingOrder)
    {
        foreach (var renderer in sceneObject.GetComponentsInChildren<Renderer>())
        {
            renderer.SortingLayerName = sortingLayerName;
            renderer.SortingOrder = sortingOrder;
        }
    }
}
