/*
 * Keeps one shared parent in static fields, under which AddMapObject places new map objects.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks the parent of the objects on the map.</summary>
public class MapRoot : Component
{
    public static SceneObject? go;
    public static Transform? trans;

    public static void ResetStatic() => (go, trans) = (null, null);

    public static SceneObject AddMapObject(string name)
    {
        var added = new SceneObject(name);
        // Before a root registers, the object is still returned, just without this parent.
        if (trans != null) added.Transform.SetParent(trans, false);
        return added;
    }

    private void OnCreated()
    {
        // While go is set, a later root leaves both fields unchanged.
        if (go == null) (go, trans) = (SceneObject, Transform);
    }
}
