using System;
using System.Linq;
using Xunit;
using ZAD.Framework.Resources;

namespace Cinderhold.Tests.Resources;

public sealed class PackBTests : IDisposable
{
    private readonly GameBundles _game = new(("bundles/Bytes/Map.txt", "a map"), ("bundles/Bytes/Sea.txt", "a sea"));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_comes_when_it_is_needed_is_fetched_before_it_is_loaded()
    {
        var facade = ResourceFacade.instance;
        facade.InitResListFromString("""
            { "listbundle_a": [{ "Name": "Sea.bytes" }], "DicBundle_B": { "town": [{ "Name": "Map.bytes", "Md5": "m", "Length": 5 }] },
              "DicBundle_C": null, "more": 1 }
            """);
        Action? arrive = null;
        ResourceFacade.MainProjectDownloadResCustomize = (names, _, complete, data) =>
        {
            Assert.Equal(["Map.bytes"], names);
            arrive = () => complete!(GameUpdate.FileUpdateMgr.Result.Failed, 0, data); // the end counts, not how it was
            return true;
        };
        string seen = "";
        foreach (string name in (string[])["Map", "Sea"])
            ResourceManager.Instance.LoadAsync("Bytes/" + name, ResourceType.TextAsset, resource => seen += resource.Asset, false, ResourceStorageType.Auto);
        _game.Until(() => seen != "");
        _game.Step(5);
        Assert.Equal("a sea", seen);
        arrive!();
        _game.Until(() => seen == "a seaa map");

        var wanted = facade.GetUpdateInfoListByResFileName(["Map.bytes", "Sea.bytes", "Hill.bytes"]).Single();
        Assert.Equal(("Map.bytes", "m", 5L), (wanted.fileName, wanted.fileMD5, wanted.fileLength));
        Assert.Equal("得不到BundleInfo: Hill.bytes", Assert.Single(_game.Errors));
    }

    [Theory]
    [InlineData("ui/a.png", "PAssets/Android/ui/a.12.png")]
    [InlineData("ui/a", "PAssets/Android/ui/a.12")]
    public void An_asset_s_address_has_its_version(string path, string expected) => Assert.Equal(expected, ResourceUtils.GetAssetURL("P", path, "12"));
}
