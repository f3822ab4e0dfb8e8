/*
 * Copies a tree of scene objects in passes: Build creates the objects and components, Fill sets
 * their values, and Forget clears up. The passes share the CopyInMaking fields of the originals,
 * where Build notes the counterpart that Fill and Copy look up. Build therefore has to finish the
 * whole tree before Fill starts, and Forget comes last, even after an exception. Assets without a
 * scene object skip all this and make their own copy.
 */
using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Copies templates, living objects and assets.</summary>
internal static class Copying
{
    public static EngineObject Copy(EngineObject original, Transform? parent, bool keepWorldPlacement, Vector3? position, Quaternion? rotation)
    {
        if (original == null) throw new ArgumentNullException(nameof(original), "there is nothing to copy, or it was destroyed");
        // A component stands for its whole scene object: everything is copied, but the caller gets
        // the component's counterpart.
        var source = original as SceneObject ?? (original as Component)?.SceneObject;
        if (source is null) return original.MakeAssetCopy();

        // All parts are created first, then their values are set, which may refer to any part. Only then is the copy activated.
        EngineObject result;
        SceneObject copy;
        try
        {
            copy = Build(source, null);
            Fill(source);
            // Read before Forget clears it. It is null when the requested component could not be
            // created, which Build only logs.
            result = original.CopyInMaking ?? throw new InvalidOperationException($"{original} could not be copied");
        }
        finally
        {
            Forget(source);
        }
        copy.Name = source.Name + "(Clone)";
        Place(copy.Transform, source.Transform, parent, keepWorldPlacement, position, rotation);
        copy.UpdateActive();
        return result;
    }

    /// <summary>Opens a scene: the children of its template become roots, which are activated once all of them exist.</summary>
    public static void CopyScene(SceneObject scene)
    {
        SceneObject copy;
        try
        {
            copy = Build(scene, null);
            Fill(scene);
        }
        finally
        {
            Forget(scene);
        }
        // Gathered before the first child is detached, so that the loop by index runs over an
        // unchanged list.
        var roots = new SceneObject[copy.Transform.ChildCount];
        for (int i = 0; i < roots.Length; i++) roots[i] = copy.Transform.GetChild(i).SceneObject;
        foreach (var root in roots)
        {
            root.Transform.Detach();
            Scenes.AddRoot(root);
        }
        SceneObject.Begin(roots);
    }

    private static SceneObject Build(SceneObject original, Transform? parent)
    {
        var copy = new SceneObject(original);
        if (parent is not null) copy.Transform.Hang(parent);
        original.CopyInMaking = copy;
        original.Transform.CopyInMaking = copy.Transform;
        // A loop by index, since a constructor may add components to a living original.
        for (int i = 0, count = original.Components.Count; i < count; i++)
        {
            var component = original.Components[i];
            // The new scene object already has its transform, which was noted above.
            if (component is Transform) continue;
            // A component that fails is logged and left out; the rest of the tree is still copied.
            try
            {
                component.CopyInMaking = copy.Attach(component.GetType());
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
        var at = original.Transform;
        for (int i = 0, count = at.ChildCount; i < count; i++) Build(at.GetChild(i).SceneObject, copy.Transform);
        return copy;
    }

    private static void Fill(SceneObject original)
    {
        foreach (var component in original.Components)
        {
            // No counterpart means that creating it failed, or that it was added to the original
            // after Build had counted.
            if (component.CopyInMaking is not Component copy) continue;
            try
            {
                copy.TakeBasics(component);
                AuthoredType.Of(component.GetType()).Copy(component, copy);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
        foreach (var child in original.Transform.Children) Fill(child.SceneObject);
    }

    private static void Forget(SceneObject original)
    {
        original.CopyInMaking = null;
        foreach (var component in original.Components) component.CopyInMaking = null;
        foreach (var child in original.Transform.Children) Forget(child.SceneObject);
    }

    private static void Place(Transform copy, Transform original, Transform? parent, bool keepWorldPlacement, Vector3? position, Quaternion? rotation)
    {
        if (parent != null && !keepWorldPlacement)
        {
            copy.Hang(parent);
        }
        else
        {
            Scenes.AddRoot(copy.SceneObject);
            if (keepWorldPlacement)
            {
                copy.SetPositionAndRotation(original.Position, original.Rotation);
                // As a root, the copy needs the original's whole scale: 2 below a parent of scale
                // 3 becomes 6. The parent is therefore set afterwards.
                copy.LocalScale = original.LossyScale;
                if (parent != null) copy.SetParent(parent);
            }
        }
        // Comes last, so it overrides the placement above. A position requires a rotation too, or
        // this throws.
        if (position is { } place) copy.SetPositionAndRotation(place, rotation!.Value);
    }
}
