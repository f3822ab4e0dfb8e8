/*
 * Places scene objects for callers that pass single numbers. Most overloads for a scene object
 * fetch its transform and forward to the overload for transforms, which writes the vector or
 * quaternion. The signature shows how a missing object is treated: with a nullable parameter the
 * call does nothing, while the others go through Live, which throws.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Moves, rotates and scales objects by plain numbers, so that scripts need not create vectors. A destroyed object is ignored where
/// that is not an error.
/// </summary>
public static partial class LuaHelper
{
    public static float GetLocalPositionX(SceneObject sceneObject) => GetLocalPositionX(Live(sceneObject).Transform);
    public static float GetLocalPositionX(Transform transform) => Live(transform).LocalPosition.X;
    public static float GetLocalPositionY(SceneObject sceneObject) => GetLocalPositionY(Live(sceneObject).Transform);
    public static float GetLocalPositionY(Transform transform) => Live(transform).LocalPosition.Y;

    public static void SetLocalPositionX(SceneObject sceneObject, float x) => SetLocalPositionX(Live(sceneObject).Transform, x);
    /// <summary>
    /// Live runs before the right side reads the position, so a missing transform gives its clear
    /// message. The vector is a struct, so a changed copy is written back: (1, 2, 3) with x = 5
    /// becomes (5, 2, 3).
    /// </summary>
    public static void SetLocalPositionX(Transform transform, float x) => Live(transform).LocalPosition = transform.LocalPosition with { X = x };
    public static void SetLocalPositionY(SceneObject sceneObject, float y) => SetLocalPositionY(Live(sceneObject).Transform, y);
    public static void SetLocalPositionY(Transform transform, float y) => Live(transform).LocalPosition = transform.LocalPosition with { Y = y };

    public static void AddLocalPositionX(SceneObject sceneObject, float x) => AddLocalPositionX(Live(sceneObject).Transform, x);
    /// <summary>
    /// The number is an offset along the parent's axis, not a new coordinate: (1, 2, 3) with x = 2
    /// becomes (3, 2, 3).
    /// </summary>
    public static void AddLocalPositionX(Transform transform, float x) => Live(transform).LocalPosition += new Vector3(x, 0, 0);
    public static void AddLocalPositionY(SceneObject sceneObject, float y) => AddLocalPositionY(Live(sceneObject).Transform, y);
    public static void AddLocalPositionY(Transform transform, float y) => Live(transform).LocalPosition += new Vector3(0, y, 0);

    /// <summary>
    /// Sets the world position and throws for a missing object, whereas the overloads below skip a
    /// missing one silently.
    /// </summary>
    public static void SetPosition(SceneObject sceneObject, float x, float y, float z) =>
        Live(sceneObject).Transform.Position = new Vector3(x, y, z);

    public static void SetPosition(Transform? transform, float x, float y, float z) => SetPosition(transform, x, y, z, false);

    public static void SetPosition(SceneObject? sceneObject, float x, float y, float z, bool local)
    {
        if (sceneObject != null) SetPosition(sceneObject.Transform, x, y, z, local);
    }

    public static void SetPosition(Transform? transform, float x, float y, float z, bool local)
    {
        if (transform == null) return;
        if (local) transform.LocalPosition = new Vector3(x, y, z);
        else transform.Position = new Vector3(x, y, z);
    }

    /// <summary>Moves an object to the position of a target, which must exist.</summary>
    public static void SetPosition(Transform? transform, Transform target, bool local)
    {
        // Checked before the target, so a missing target goes unnoticed when there is nothing to
        // move.
        if (transform == null) return;
        // Copies the numbers relative to the parent, so objects with different parents can end up
        // apart: at local x = 3, under unrotated, unscaled parents at 0 and 10, they stand at 3
        // and 13.
        if (local) transform.LocalPosition = Live(target).LocalPosition;
        else transform.Position = Live(target).Position;
    }

    public static void SetLocalScale(SceneObject sceneObject, float x, float y, float z) => SetLocalScale(Live(sceneObject).Transform, x, y, z);
    public static void SetLocalScale(Transform transform, float x, float y, float z) => Live(transform).LocalScale = new Vector3(x, y, z);

    public static void SetLocalEulerAngles(Transform? transform, float x, float y, float z)
    {
        if (transform != null) transform.LocalEulerAngles = new Vector3(x, y, z);
    }

    public static void SetEulerAngles(Transform? transform, float x, float y, float z)
    {
        if (transform != null) transform.EulerAngles = new Vector3(x, y, z);
    }

    /// <summary>
    /// Takes the parts of a quaternion with w last, not angles: a quarter turn about Y is about (0,
    /// 0.707, 0, 0.707). The overload for scene objects takes degrees.
    /// </summary>
    public static void SetRotation(Transform? transform, float x, float y, float z, float w) => SetRotation(transform, x, y, z, w, false);

    public static void SetRotation(Transform? transform, float x, float y, float z, float w, bool local)
    {
        if (transform == null) return;
        if (local) transform.LocalRotation = new Quaternion(x, y, z, w);
        else transform.Rotation = new Quaternion(x, y, z, w);
    }

    /// <summary>Sets the rotation from angles in degrees.</summary>
    public static void SetRotation(SceneObject? sceneObject, float x, float y, float z, bool local)
    {
        if (sceneObject == null) return;
        if (local) SetLocalEulerAngles(sceneObject.Transform, x, y, z);
        else SetEulerAngles(sceneObject.Transform, x, y, z);
    }

    public static void SetPositionAndRotation(Transform? transform, float posX, float posY, float posZ, float x, float y, float z, float w)
    {
        if (transform != null) transform.SetPositionAndRotation(new Vector3(posX, posY, posZ), new Quaternion(x, y, z, w));
    }

    /// <summary>
    /// Returns the target so that the check fits inside an expression. The message names the static
    /// type T, so a RectTransform passed as a Transform is reported as Transform.
    /// </summary>
    private static T Live<T>(T? target) where T : EngineObject =>
        target != null ? target : throw new NullReferenceException($"the {typeof(T).Name} to place is missing or was destroyed");
}
