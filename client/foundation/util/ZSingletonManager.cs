using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZSingleton;

/// <summary>The list of objects that are destroyed when a battle ends.</summary>
public static class ZSingletonManager
{
    private static readonly List<SceneObject> Singletons = [];

    public static void Add(SceneObject sceneObject) => Singletons.Add(sceneObject);

    public static void Remove(SceneObject sceneObject) => Singletons.Remove(sceneObject);

    internal static void ForgetDestroyed() => Singletons.RemoveAll(static sceneObject => sceneObject == null);

    public static void Destroy()
    {
        for (var i = 0; i < Singletons.Count; i++)
            if (Singletons[i] != null)
                Singletons[i].Destroy();
        Singletons.Clear();
    }

    /// <summary>Destroys one object, which need not be in the list.</summary>
    public static void DestroyManual(SceneObject sceneObject) => sceneObject.Destroy();
}
