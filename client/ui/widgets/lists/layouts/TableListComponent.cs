using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A list with a row for every item, arranged by a <see cref="Table"/>. The rows can have different sizes.</summary>
public class TableListComponent : BaseListComponent
{
    public override void Reposition(bool asyncMode)
    {
        if (container is not Table table) return;
        if (asyncMode) table.repositionNow = true;
        else table.Reposition();
    }

    public override Vector2 GetItemRendererSizeAt(int index) =>
        container is Table table && GetItemRendererAt(index) is { } row ? row.size + table.padding : Vector2.Zero;
}
