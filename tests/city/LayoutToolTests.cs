using System;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.City;

public sealed class LayoutToolTests : IDisposable
{
    private readonly World _world = new();
    private readonly string _application = Folders.Application;
    private readonly CityEntitiesEditTool _tool;

    public LayoutToolTests()
    {
        Folders.Application = Directory.CreateTempSubdirectory("layout").FullName;
        _tool = new SceneObject().AddComponent<CityEntitiesEditTool>();
        _tool.StartEditting();
        _tool.CreateEntity("3", "10", "20", "1370", "build_farm", -1, 17, 51);
    }

    public void Dispose()
    {
        _tool.EndEditting();
        CityEntitiesEditTool.ResetStatic();
        Directory.Delete(Folders.Application, recursive: true);
        Folders.Application = _application;
        _world.Dispose();
    }

    [Fact]
    public void A_saved_layout_comes_back()
    {
        _tool.CreateEntity("1", "2", "2", "138", "road_05", -1, 0, 55);
        _tool.RefreshEntityData(65538, 65, 65);
        _tool.SaveEditting();
        _tool.LoadEditting();
        Assert.Equal("65537 1370 3 build_farm 10 20 17 51|65538 4485 1 road_05 65 65 63 55", Layout());
        Assert.StartsWith("clientId  ,id                  ,size      ,model ", File.ReadAllText(CityEntitiesEditTool.LayoutFile));
    }

    [Theory]
    [InlineData(null, "65537 1370 3 build_farm 10 20 17 51", "CityEditConfig.txt")] // no file: the layout stays
    [InlineData("7,1,1,a,1,0\n-1,2,1,b,2,0,9\n\n8,3,1,c,3,0", "7 1 1 a 1 0 0 0|65537 2 1 b 2 0 9 0", null)]
    [InlineData("7,1,1,a,1,0\n8,2,1", "7 1 1 a 1 0 0 0", "line 3: expected at least 6 fields, got 3")]
    [InlineData("99999999999,1,1,a,1,0", "", "line 2: expected a whole number in field 1")]
    public void A_broken_file_is_read_up_to_its_fault(string? lines, string expected, string? error)
    {
        if (lines != null) File.WriteAllText(CityEntitiesEditTool.LayoutFile, "header\n" + lines);
        _tool.LoadEditting();
        Assert.Equal(expected, Layout());
        if (error == null) Assert.Empty(_world.Errors);
        else Assert.Contains(error, Assert.Single(_world.Errors));
    }

    [Fact]
    public void A_save_that_fails_leaves_the_old_file()
    {
        File.WriteAllText(CityEntitiesEditTool.LayoutFile, "old");
        Directory.CreateDirectory(CityEntitiesEditTool.LayoutFile + ".new");
        _tool.SaveEditting();
        Assert.Equal("old", File.ReadAllText(CityEntitiesEditTool.LayoutFile));
        Assert.Single(_world.Errors);
    }

    private string Layout() =>
        string.Join('|', _tool.results.Select(o => $"{o.id} {o.index} {o.size} {o.assetPath} {o.x} {o.y} {o.unLockArea} {o.type}"));
}
