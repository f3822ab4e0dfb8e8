using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One row of a list: a small view of one data item.</summary>
public interface IItemRenderer
{
    SceneObject? viewObject { get; }

    /// <summary>Null while the row is free.</summary>
    object? data { get; set; }

    int index { get; set; }
    bool selected { get; set; }
    IItemRendererHost? host { get; set; }

    /// <summary>The middle of the row in the world.</summary>
    Vector3 center { get; }

    void MarkSizeDirty();

    /// <summary>Width and height in the list's units.</summary>
    Vector2 size { get; }

    void Refresh();

    /// <summary>Called in every frame while the row holds data.</summary>
    void OnUpdate();

    /// <summary>Releases what the row holds; the factory then destroys the row's object.</summary>
    void Dispose();
}
