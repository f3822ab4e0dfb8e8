using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// Lays out the large elements of a layer like the board does, and finds those that don't fit. A large element is created at its
/// first cell; the level file marks its other cells with "Occupy" or with the element's name.
/// </summary>
/// <param name="layer">The layer. Its names and parameters have been checked already.</param>
internal sealed class FootprintCheck(ZEraseMapData level, ZEraseMapData.LayerData layer)
{
    private readonly Dictionary<ZCoordinate, ZElementName> _taken = [];

    public IEnumerable<string> Faults()
    {
        for (int x = 0; x < level.width; x++)
            for (int y = 0; y < level.height; y++)
                if (LayOut(new ZCoordinate(x, y)) is { } fault)
                    yield return $"cell ({x}, {y}): {fault}";
    }

    private string? LayOut(ZCoordinate first)
    {
        var name = NameAt(first);
        if (_taken.ContainsKey(first) || !ZEraseDefine.IsFixedElement(name)) return null;
        if (name == ZElementName.Occupy) return "'Occupy' belongs to no large element";

        var element = ZEraseElementFactory.Create(name, layer.eleParams.ElementAtOrDefault(IndexOf(first)), ZCellShape.CENTER);
        if (element.Width < 1 || element.Height < 1) return $"{name} has no size";
        if (element.Width > level.width || element.Height > level.height) return $"{name} is larger than the board";

        element.SetCoordinate(first);
        string? fault = null;
        foreach (var co in element.GetCoordinates())
        {
            fault ??= CellFault(element, co);
            _taken.TryAdd(co, name);
        }
        return fault;
    }

    private string? CellFault(ZEraseElement element, ZCoordinate co)
    {
        if (!co.IsInBox(level.width, level.height)) return $"{element.name} reaches beyond the board";
        if (_taken.TryGetValue(co, out var other)) return $"{element.name} overlaps {other} at {co}";

        // In the layer of covers, an empty cell counts as free too.
        var written = NameAt(co);
        bool isFree = written == ZElementName.Occupy || written == element.name
            || (element.layer != ZElementLayer.OBJECT && !ZEraseDefine.IsFixedElement(written));
        return isFree ? null : $"{element.name} covers {co}: expected 'Occupy' there, got '{written}'";
    }

    private ZElementName NameAt(ZCoordinate co) => Enum.Parse<ZElementName>(layer.elements[IndexOf(co)]);

    private int IndexOf(ZCoordinate co) => co.x + co.y * level.width;
}
