/*
 * Fills a holder component with one loaded template at a time: loading first destroys all the
 * holder's children, then parents the new object and passes it to the callback.
 */
using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Loads skeleton animations into the client's own screens. The client calls this class.</summary>
public static class MainProjectBridgingManager
{
    public static void LoadSkeleton(string path, Component holder, Action<SceneObject>? loaded)
    {
        UnloadSkeleton(holder);
        var skeleton = ResourceFacade.instance.LoadTemplate(path, false);
        // If the template is missing, the holder stays empty and the callback is not called.
        if (skeleton == null) return;
        skeleton.Transform.SetParent(holder.Transform, false);
        loaded?.Invoke(skeleton);
    }

    public static void UnloadSkeleton(Component holder)
    {
        for (int i = holder.Transform.ChildCount - 1; i >= 0; i--) ResourceFacade.Destroy(holder.Transform.GetChild(i).SceneObject);
    }
}
