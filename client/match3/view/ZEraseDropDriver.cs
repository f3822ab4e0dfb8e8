using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves the views of falling pieces.</summary>
public class ZEraseDropDriver : Component
{
    private ZEraseMap? _map;

    public void Init(ZEraseMap map, ZEraseMapBoard mapBoard, ZMapLevelType battleType, bool showBg) => _map = map;

    /// <summary>Whatever still falls is down at once.</summary>
    public void ClearAllDrop()
    {
        if (_map == null) return;
        foreach (var cell in _map.GetAllCell())
            if (cell?.Object is { dropInfo.hasMove: true } element)
                element.dropInfo.Clear();
    }
}
