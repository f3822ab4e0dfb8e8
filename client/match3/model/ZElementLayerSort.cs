namespace Cinderhold;

/// <summary>Lists the layers in the order in which a cell is searched.</summary>
public static class ZElementLayerSort
{
    public const int ZElementLayerCount = 3;

    public static readonly ZElementLayer[] AllLayerList = [ZElementLayer.Top, ZElementLayer.OBJECT, ZElementLayer.SAND];
}
