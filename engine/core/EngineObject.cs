using System;
using System.Numerics;
using System.Threading;

namespace Cinderhold.Engine;

/// <summary>
/// Whatever the engine makes or loads: scene objects, components and assets. Once destroyed it equals null through
/// <c>==</c>, though references to it remain; <c>?.</c> and <c>??</c> do not see that.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private bool _destroyed;

    /// <summary>Unique while the program runs, never used again, and greater than those of all older objects.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public virtual string Name { get; set; } = "";

    public bool IsDestroyed => _destroyed;

    /// <summary>Destroyed, or in its last calls: there is no way back.</summary>
    internal bool IsDoomed { get; set; }

    /// <summary>Destroys it at the end of this frame, or of the first one after so many seconds of game time.</summary>
    public void Destroy(float delay = 0) => Destruction.Schedule(this, delay);

    /// <summary>Destroys it at once. An object may do so inside its own call.</summary>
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
            IsDoomed = _destroyed; // a transform refuses to go alone
        }
    }

    /// <summary>Gives back what it holds; it still reads as there during this call.</summary>
    private protected virtual void OnDestroying()
    {
    }

    /// <summary>
    /// A copy of a template, of a live scene object with all below it, of the object that a component is on, or of an
    /// asset. It has the original's authored values; references between the copied parts lead to the copies. All of it
    /// stands before its first OnCreated runs, and those have run when this returns.
    /// </summary>
    /// <param name="parent">What to hang a scene object under; without one it is a root.</param>
    /// <param name="keepWorldPlacement">Keeps the original's place in the world instead of its place under its parent.</param>
    public static T Copy<T>(T original, Transform? parent = null, bool keepWorldPlacement = false) where T : EngineObject =>
        (T)Copying.Copy(original, parent, keepWorldPlacement, null, null);

    /// <summary>A copy at a place in the world.</summary>
    public static T Copy<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject =>
        (T)Copying.Copy(original, parent, false, position, rotation);

    /// <summary>The copy of an asset, which shares nothing that a change of either would show in the other.</summary>
    private protected virtual EngineObject CopyAsset() => throw new NotSupportedException($"{this} cannot be copied");

    /// <summary>While a tree is copied: what its parts that refer to this one shall refer to.</summary>
    internal EngineObject? CopyInMaking;

    internal EngineObject MakeAssetCopy() => CopyAsset();

    /// <summary>Marks it as gone without another word: for parts that go with their whole.</summary>
    internal void MarkDestroyed() => _destroyed = IsDoomed = true;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (a is null || a._destroyed) return b is null || b._destroyed;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // A destroyed object is still itself as a key.
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);
    public sealed override int GetHashCode() => Id;
    public override string ToString() => $"{Name} ({GetType().Name})";
}
