using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Describes an entity on the map: its kind, its position and its data.</summary>
public class MapDisplayData
{
    private long? _signature;

    public int centerIndex { get; set; }
    public int centerX { get; set; }
    public int centerY { get; set; }

    /// <summary>The cells that the object covers.</summary>
    public RectInt bound { get; set; }

    /// <summary>The kind of the object, as in <see cref="MapObjectDisplayType"/>. It determines the pool and the collection.</summary>
    public byte type { get; set; }

    public object? context { get; set; }

    /// <summary>Identifies the object together with its type. If it is not set, it is calculated from the center and the type.</summary>
    public long signature
    {
        get => _signature ?? (centerIndex << 8 | type);
        set => _signature = value;
    }
}
