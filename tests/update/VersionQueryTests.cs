using System;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using GameUpdate;
using Xunit;

namespace Cinderhold.Tests.Update;

public sealed class VersionQueryTests : IDisposable
{
    private const string Servers = """ "serverSetting": { "serverUrl": "https://account" }, "assetSetting": { "url": "https://content" } """;

    private readonly World _world = new();
    private readonly string _home = Directory.CreateTempSubdirectory("cinderhold-query-").FullName, _before = Folders.Persistent;
    private readonly (string, string?) _settings = (ClientConfig.VMS_EXTRANT_URL, ClientConfig.UPDATA_DIR);

    public VersionQueryTests()
    {
        (Folders.Persistent, ClientConfig.UPDATA_DIR) = (_home, _home);
        Directory.CreateDirectory(Path.Combine(_home, "ver"));
    }

    public void Dispose()
    {
        Folders.Persistent = _before;
        (ClientConfig.VMS_EXTRANT_URL, ClientConfig.UPDATA_DIR) = _settings;
        Directory.Delete(_home, recursive: true);
        _world.Dispose();
    }

    private DownloadVersionStep Ask(int status, string answer)
    {
        using var server = new LocalServer((_, _) => (status, answer));
        ClientConfig.VMS_EXTRANT_URL = server.Address;
        var step = new DownloadVersionStep();
        step.Enter(0);
        for (int i = 0; i < 5000 && !step.IsDone(); i++, Thread.Sleep(1)) _world.Step();
        Assert.True(step.IsDone());
        return step;
    }

    [Theory]
    [InlineData(200, $$"""{ "versionSetting": { "assetVersion": "7" }, {{Servers}}, "news": 3 }""", true)]
    [InlineData(200, """{ "versionSetting": { "assetVersion": "7" } }""", false)]
    [InlineData(200, $$"""{ "versionSetting": { "assetVersion": 7 }, {{Servers}} }""", false)] // a number where a text belongs
    [InlineData(200, "null", false)]
    [InlineData(200, "<html>", false)]
    [InlineData(404, $$"""{ "versionSetting": {}, {{Servers}} }""", false)]
    [InlineData(200, $$"""{ "versionSetting": { "updateUrl": "http://game" }, {{Servers}} }""", false)]
    [InlineData(200, """{ "versionSetting": {}, "serverSetting": { "serverUrl": "http://account" }, "assetSetting": {} }""", false)]
    [InlineData(200, """{ "versionSetting": {}, "serverSetting": {}, "assetSetting": { "secondaryUrl": "http://b" } }""", false)]
    [InlineData(200, """{ "versionSetting": {}, "serverSetting": { "serverUrl": "http://127.0.0.1:80" }, "assetSetting": {} }""", true)]
    public void Only_a_whole_answer_is_one(int status, string answer, bool expected) => Assert.Equal(expected, Ask(status, answer).IsSuccess());

    [Fact]
    public void A_version_service_outside_this_machine_is_asked_only_by_https()
    {
        ClientConfig.VMS_EXTRANT_URL = "http://version.invalid/";
        var step = new DownloadVersionStep();
        step.Enter(0);
        Assert.True(step.IsDone()); // at once, without a request
        Assert.False(step.IsSuccess());
    }

    [Fact]
    public void An_answer_fills_the_configuration()
    {
        Ask(200, $$"""{ "versionSetting": { "assetVersion": "7", "updateUrl": "https://game" }, {{Servers}}, "languages": "English,,Chinese" }""");
        Assert.Equal(("7", "https://game"), (ClientConfig.assetVersion, ClientConfig.appURL));
        Assert.Equal(["English", "", "Chinese"], ClientConfig.supportLanguages!);
        Ask(200, $$"""{ "versionSetting": {}, {{Servers}}, "languages": "" }""");
        Assert.Null(ClientConfig.supportLanguages);
    }

    [Fact]
    public void A_newer_game_is_remembered_until_it_is_there()
    {
        string offer = $$"""{ "versionSetting": { "showUpdate": true, "updateUrl": "https://game/new" }, {{Servers}} }""",
            file = Path.Combine(_home, "ver/install.txt");
        Ask(200, offer);
        Assert.Equal("https://game/new", DownloadVersionStep.GetNewInstallUrl());
        File.WriteAllText(file, """{ "ver": "0.9.0", "url": "https://game/new" }""");
        Assert.Equal("", DownloadVersionStep.GetNewInstallUrl());
        Assert.False(File.Exists(file));

        Ask(200, offer);
        Ask(200, offer.Replace("true", "false"));
        Assert.False(File.Exists(file));
        File.WriteAllText(file, "[");
        Assert.Equal("", DownloadVersionStep.GetNewInstallUrl());
    }
}
