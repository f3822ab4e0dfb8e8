using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

public class CompentTool
{
    /// <summary>Returns the object's component, which is added if necessary.</summary>
    public static T GetCompent<T>(SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent<T>();

    /// <summary>
    /// Finds the nearest component on the object, its preceding siblings, its parent, the parent's preceding siblings, and so on.
    /// </summary>
    public static T? FindCompentBySilingParent<T>(Transform transform, int index) where T : Component
    {
        for (var at = transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.GetComponent<T>() is { } own) return own;
            if (at.Parent == null) return null;
            foreach (var sibling in at.Parent.Children.TakeWhile(sibling => sibling != at))
                if (sibling.SceneObject.GetComponent<T>() is { } found)
                    return found;
        }

        return null;
    }

    public static List<Transform> FindChilrens(Transform parent, string name) =>
        [.. parent.Children.Where(child => child.Name == name)];
}
