using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

/// <summary>The asset bundles of a build. Bundles refer to each other by their index in this list.</summary>
public class AssetList
{
    public AssetNode[]? nodes;

    private Dictionary<string, AssetNode>? _nodeMap;

    private static readonly JsonSerializerOptions _byFields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    public static AssetList Parse(string json) => JsonSerializer.Deserialize<AssetList>(json, _byFields) ?? new AssetList();

    public int nodeCount => nodes?.Length ?? 0;

    public AssetNode this[int index] => nodes![index];

    public AssetNode this[string id] => NodesById()[id];

    public bool Contains(string id) => NodesById().ContainsKey(id);

    private Dictionary<string, AssetNode> NodesById()
    {
        if (_nodeMap != null) return _nodeMap;
        var map = new Dictionary<string, AssetNode>(nodeCount);
        foreach (var node in nodes ?? []) map.Add(node.id, node);
        return _nodeMap = map;
    }
}
