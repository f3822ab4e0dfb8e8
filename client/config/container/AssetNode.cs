using System.Text.Json.Serialization;

namespace Cinderhold;

/// <summary>An asset bundle. The field names are its JSON keys, which are short because there are thousands of them.</summary>
public class AssetNode
{
    public string? _a;
    public long _c;
    public int[]? _e;
    public uint _h;
    public string id = "";

    /// <summary>The path of the bundle's file.</summary>
    [JsonIgnore] public string? url { get => _a; set => _a = value; }
    [JsonIgnore] public long uncompressedSize { get => _c; set => _c = value; }

    /// <summary>The indexes of the bundles that this one needs.</summary>
    [JsonIgnore] public int[]? dependIndexes { get => _e; set => _e = value; }
    [JsonIgnore] public uint crc32 { get => _h; set => _h = value; }
}
