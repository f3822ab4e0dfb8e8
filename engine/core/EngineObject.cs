using System;
using System.Numerics;
using System.Threading;

namespace Cinderhold.Engine;

/// <summary>
/// Base of all that the engine creates or loads: scene objects, components and assets. A destroyed object equals null through
/// <c>==</c>, but not through <c>?.</c> and <c>??</c>.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private bool _destroyed;

    /// <summary>A unique number, greater than those of all objects created before.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public virtual string Name { get; set; } = "";

    public bool IsDestroyed => _destroyed;

    /// <summary>Whether the object is destroyed or running its last callbacks.</summary>
    internal bool IsDoomed { get; set; }

    /// <summary>Destroys the object at the end of this frame, or of the first frame after so many seconds of game time.</summary>
    public void Destroy(float delay = 0) => Destruction.Schedule(this, delay);

    /// <summary>Destroys the object at once, even within one of its own callbacks.</summary>
    public void DestroyNow()
    {
        if (IsDoomed) return;
        IsDoomed = true;
        try
        {
            OnDestroying();
            _destroyed = true;
        }
        finally
        {
            IsDoomed = _destroyed; // a transform cannot be destroyed without its object
        }
    }

    /// <summary>Releases what the object holds. During this call it does not equal null yet.</summary>
    private protected virtual void OnDestroying()
    {
    }

    /// <summary>
    /// Copies a template, a living scene object with its descendants, the object of a component, or an asset. The copy has the
    /// original's authored values, and references between the copied parts lead to the copies. All parts exist before the first
    /// OnCreated runs, and all OnCreated have run when this method returns.
    /// </summary>
    /// <param name="parent">The parent of a copied scene object; without one it becomes a root.</param>
    /// <param name="keepWorldPlacement">Whether the copy keeps the original's position in the world, or its position relative to
    /// the parent.</param>
    public static T Copy<T>(T original, Transform? parent = null, bool keepWorldPlacement = false) where T : EngineObject =>
        (T)Copying.Copy(original, parent, keepWorldPlacement, null, null);

    /// <summary>Copies to a position in the world.</summary>
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject =>
        (T)Copying.Copy(original, parent, false, position, rotation);

    /// <summary>Creates an independent copy of an asset.</summary>
    private protected virtual EngineObject CopyAsset() => throw new NotSupportedException($"{this} cannot be copied");

    /// <summary>While a tree is being copied: the copy that references to this object are redirected to.</summary>
    internal EngineObject? CopyInMaking;

    internal EngineObject MakeAssetCopy() => CopyAsset();

    /// <summary>Marks the object as destroyed without any callback. Used for the parts of a destroyed whole.</summary>
    internal void MarkDestroyed() => _destroyed = IsDoomed = true;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (a is null || a._destroyed) return b is null || b._destroyed;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // A destroyed object must still be found as a key of a dictionary.
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);
    public sealed override int GetHashCode() => Id;
    public override string ToString() => $"{Name} ({GetType().Name})";
}
