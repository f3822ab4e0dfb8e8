namespace Cinderhold;

/// <summary>A position on the map at which a menu can be opened.</summary>
public interface ICoordinateVO : IPopupMenuData
{
    int x { get; }
    int y { get; }
    int type { get; }
}
