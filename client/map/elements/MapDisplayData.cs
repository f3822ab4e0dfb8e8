using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>What kind of entity is to be shown, where, and with which data.</summary>
public class MapDisplayData
{
    private long? _signature;

    public int centerIndex { get; set; }
    public int centerX { get; set; }
    public int centerY { get; set; }

    /// <summary>The cells that the thing covers.</summary>
    public RectInt bound { get; set; }

    /// <summary>A <see cref="MapObjectDisplayType"/>: it picks the pool and the collection.</summary>
    public byte type { get; set; }

    public object? context { get; set; }

    /// <summary>Two records of one signature and type are the same thing. Until it is set, it is made of the center and the type.</summary>
    public long signature
    {
        get => _signature ?? (centerIndex << 8 | type);
        set => _signature = value;
    }
}
