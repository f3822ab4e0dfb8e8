using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A list with a row for every item, arranged by a <see cref="Grid"/>.</summary>
public class GridListComponent : BaseListComponent
{
    public override void Reposition(bool asyncMode)
    {
        if (container is not Grid grid) return;
        if (asyncMode) grid.repositionNow = true;
        else grid.Reposition();
    }

    public override Vector2 GetItemRendererSizeAt(int index) =>
        container is Grid grid ? new(grid.cellWidth, grid.cellHeight) : Vector2.Zero;
}
