using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A row of a list, which displays one item.</summary>
public interface IItemRenderer
{
    SceneObject? viewObject { get; }

    /// <summary>The item; null while the row is unused.</summary>
    object? data { get; set; }

    int index { get; set; }
    bool selected { get; set; }
    IItemRendererHost? host { get; set; }

    /// <summary>The center of the row in world coordinates.</summary>
    Vector3 center { get; }

    void MarkSizeDirty();

    /// <summary>The width and height in the list's units.</summary>
    Vector2 size { get; }

    void Refresh();

    /// <summary>Called in every frame while the row has an item.</summary>
    void OnUpdate();

    /// <summary>Releases the row's resources. The factory then destroys the row's object.</summary>
    void Dispose();
}
