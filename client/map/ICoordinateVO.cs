namespace Cinderhold;

/// <summary>A place on the map that a menu can open at.</summary>
public interface ICoordinateVO : IPopupMenuData
{
    int x { get; }
    int y { get; }
    int type { get; }
}
