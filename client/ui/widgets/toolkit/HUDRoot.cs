/*
 * Publishes the HUD containers as static references, so that other code can reach them without
 * searching the scene. The first instance to be created fills them, and ResetStatic clears them so
 * that another can take over.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Contains the parents of names, tips and menus that are displayed above objects in the world.</summary>
public class HUDRoot : Component
{
    public static SceneObject? go, infoContainer, tipContainer, menuScaleRoot, mainCityUIScaleRoot, mapUIScaleRoot;

    public static void ResetStatic() => go = infoContainer = tipContainer = menuScaleRoot = mainCityUIScaleRoot = mapUIScaleRoot = null;

    private void OnCreated()
    {
        // A further instance leaves the registered containers as they are.
        if (go != null) return;
        go = SceneObject;
        // Must be looked up before the others, since FindOrMake uses it as the parent of what it
        // creates. It is not created itself and may stay null.
        infoContainer = SceneObject.Find("InfoContainer");
        tipContainer = FindOrMake("TipContainer");
        menuScaleRoot = FindOrMake("MenuScaleRoot");
        mainCityUIScaleRoot = FindOrMake("MainCityUIScaleRoot");
        mapUIScaleRoot = FindOrMake("MapUIScaleRoot");
    }

    private SceneObject FindOrMake(string name)
    {
        if (SceneObject.Find(name) is { } found) return found;
        // Without an InfoContainer, new containers go directly below this object.
        var parent = infoContainer != null ? infoContainer : SceneObject;
        var made = new SceneObject(name) { Layer = parent.Layer };
        made.Transform.SetParent(parent.Transform, keepWorldPlacement: false);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        return made;
    }
}
