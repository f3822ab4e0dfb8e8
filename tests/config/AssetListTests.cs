using System;
using System.IO;
using System.Text.Json;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Config;

public class AssetListTests
{
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    [Fact]
    public void A_list_comes_back_with_its_short_keys()
    {
        var node = new AssetNode { id = "Bär.prefab", url = "Bundles/Bär.prefab", uncompressedSize = 7, crc32 = uint.MaxValue, dependIndexes = [0] };
        var stream = new MemoryStream();
        ConfigFormatter.SerializeAssetsList(stream, new AssetList { nodes = [node] },
            _ => """{"nodes":[{"_a":"Bundles/Bär.prefab","_c":7,"_e":[0],"_h":4294967295,"id":"Bär.prefab"}]}""");
        byte[] blob = stream.ToArray();

        Assert.Equal([0, 0, 0, 91], blob[..4]); // bytes, not characters
        var list = ConfigFormatter.DeserializeAssetsList(blob, text => JsonSerializer.Deserialize<AssetList>(text, Fields)!);
        Assert.Equivalent(node, list[0]);
        Assert.True(list.Contains("Bär.prefab"));
        Assert.Same(list[0], list["Bär.prefab"]);
        Assert.Equal("""{"_a":null,"_c":0,"_e":null,"_h":0,"id":"a"}""", JsonSerializer.Serialize(new AssetNode { id = "a" }, Fields));

        blob[3]++;
        Assert.Equal("outputLength is not valid", Assert.ThrowsAny<Exception>(() => ConfigFormatter.DeserializeAssetsList(blob)).Message);
    }

    [Fact]
    public void An_empty_list_holds_nothing()
    {
        Assert.True(new AssetConfig().isEmpty);
        Assert.True(new AssetConfig { assetList = new AssetList { nodes = [] } }.isEmpty);
        Assert.False(new AssetList().Contains("a"));
        Assert.Throws<ArgumentException>(() => new AssetList { nodes = [new() { id = "a" }, new() { id = "a" }] }.Contains("a"));
    }
}
