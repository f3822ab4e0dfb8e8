using System;
using System.Linq;
using Xunit;
using ZAD.Framework.Resources;

namespace Cinderhold.Tests.Resources;

public class DependenceTests
{
    [Theory]
    [InlineData("a:bc b:d c:d d:", "bdc")] // depth first, each one once
    [InlineData("d: c:d b:d a:bc", "bdc")] // whatever the order of the list
    [InlineData("a:b b:c c:a", "bc")] // a circle ends
    [InlineData("a:a", "")]
    [InlineData("a:?b b:", "b")] // what the list does not have is left out
    public void A_bundle_knows_all_that_it_needs(string list, string expected)
    {
        var bundles = list.Split(' ').Select(static bundle => bundle.Split(':')).ToArray();
        var nodes = bundles.Select(bundle => new AssetNode
        {
            id = "packs/" + bundle[0],
            url = "x/" + bundle[0],
            dependIndexes = [.. bundle[1].Select(need => Array.FindIndex(bundles, other => other[0] == need.ToString()))]
        });
        using var manager = new AssetBundleManager();
        manager.InitAssetConfig(new AssetConfig { assetList = new AssetList { nodes = [.. nodes] } });
        Assert.Equal(expected, string.Concat(manager.GetAssetBundleInfo("a")!.dependence));
    }

    [Fact]
    public void A_chain_of_ten_thousand_is_walked_in_a_moment()
    {
        var nodes = Enumerable.Range(0, 10_000)
            .Select(static i => new AssetNode { id = "n" + i, url = "n" + i, dependIndexes = i % 500 == 499 ? [] : [i + 1] });
        using var manager = new AssetBundleManager();
        manager.InitAssetConfig(new AssetConfig { assetList = new AssetList { nodes = [.. nodes] } });
        Assert.Equal((499, 1), (manager.GetAssetBundleInfo("n0")!.dependence.Count, manager.GetAssetBundleInfo("n498")!.dependence.Count));
    }
}
