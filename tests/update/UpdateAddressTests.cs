using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using GameUpdate;
using Xunit;

namespace Cinderhold.Tests.Update;

/// <summary>The answer of the version service: whether there is an update, and which servers it comes from.</summary>
public sealed class UpdateAddressTests : IDisposable
{
    private const string Nowhere = "http://127.0.0.1:9/none";

    private readonly World _world = new();
    private readonly string _package = Directory.CreateTempSubdirectory("cinderhold-package-").FullName;
    private readonly UpdateStage _stage;
    private readonly List<UpdateStatus> _statuses = [];
    private readonly List<string> _told = [];

    public UpdateAddressTests()
    {
        MadeVersion.Write(_package, 1, MadeVersion.Whole(1));
        _stage = new UpdateStage(_package);
        _stage.Publish(2, MadeVersion.Whole(2));
    }

    public void Dispose()
    {
        _stage.Dispose();
        Directory.Delete(_package, recursive: true);
        _world.Dispose();
    }

    private UpdateReturnCode Run(string first, string second, string least = "2", bool force = false, bool evaluation = false)
    {
        string answer = new VMSData
        {
            versionSetting = new VersionSetting
            {
                assetVersion = " 2 ",
                minAssetVersion = least,
                fileListMd5 = _stage.Servers.Content.Newest.ListDigest,
                forceUpdate = force,
                evaluation = evaluation,
                updateUrl = Nowhere,
            },
            serverSetting = new ServerSetting { serverUrl = Nowhere },
            assetSetting = new AssetSetting { url = first, secondaryUrl = second },
        }.ToJson();
        using var versions = new LocalServer((_, _) => (200, answer));
        ClientConfig.VMS_EXTRANT_URL = ClientConfig.VMSExtrantUrlBackup1 = versions.Address;
        var running = _stage.Start();
        UpdateStage.Update.UpdateStatusChangeEvent += (status, _) => _statuses.Add(status);
        UpdateStage.Update.ChangeToBackupUrlEvent += tries => _told.Add("second server " + tries);
        UpdateStage.Update.DownloadFailedEvent += (_, url, _, tries) => _told.Add($"failed {Path.GetFileName(url)} {tries}");
        for (int i = 0; i < 20000 && !running.IsDone; i++, Thread.Sleep(1)) _world.Step(1, 0.05f);
        Assert.True(running.IsDone);
        return UpdateStage.Update.returnCode;
    }

    [Theory]
    [InlineData("2", false, false, true, UpdateReturnCode.Success)]
    [InlineData("1", false, false, true, UpdateReturnCode.NotNeedUpdate)]
    [InlineData("", false, false, true, UpdateReturnCode.NotNeedUpdate)]
    [InlineData("2", true, false, true, UpdateReturnCode.NoUpdateForMinVersion)]
    [InlineData("2", false, true, false, UpdateReturnCode.NoUpdateForEvaluation)]
    [InlineData("2", false, true, true, UpdateReturnCode.Success)]
    [InlineData("2", false, false, false, UpdateReturnCode.DownloadFileListFailNoUrl)]
    public void The_answer_decides(string least, bool force, bool evaluation, bool hasAddress, UpdateReturnCode expected)
    {
        Assert.Equal(expected, Run(hasAddress ? _stage.Servers.Content.Root : "", "", least, force, evaluation));
        Assert.Equal(UpdateStatus.UpdateFinish, _statuses[^1]);
    }

    [Fact]
    public void The_second_server_takes_over_where_the_first_is_dead()
    {
        Assert.Equal(UpdateReturnCode.Success, Run(Nowhere, _stage.Servers.Content.Root));
        Assert.Contains(UpdateStatus.DownloadFileListInfoFail, _statuses);
        Assert.Equal(["second server 0"], _told);
        Assert.StartsWith(_stage.Servers.Content.Root, UpdateStage.Update.versionInfo.updateUrl);
    }

    [Fact]
    public void A_file_that_fails_once_is_asked_for_again_where_the_others_came_from()
    {
        int failures = 0;
        _stage.Servers.Content.Interfere = context =>
        {
            if (!context.Request.Path.Value!.EndsWith("part01.bytes") || failures++ > 0) return Task.FromResult(false);
            context.Response.StatusCode = 404;
            return Task.FromResult(true);
        };
        Assert.Equal(UpdateReturnCode.Success, Run(_stage.Servers.Content.Root, Nowhere));
        Assert.Equal(["failed part01.bytes 0"], _told);
        Assert.Equal(
            [UpdateStatus.BeginDownResource, UpdateStatus.DownResourceFailed, UpdateStatus.DownResourceSuccess, UpdateStatus.DownResourceEnd],
            _statuses.Where(static status => status is >= UpdateStatus.BeginDownResource and <= UpdateStatus.DownResourceEnd));
    }

    [Fact]
    public void A_download_during_the_game_tries_the_servers_in_turn()
    {
        string good = _stage.Servers.Content.Root;
        UpdateCacheMgr.mainToHotEvent += (key, value) =>
        {
            if (key != "ProgressChange") _told.Add($"{key} {(value is object[] parts ? string.Join(" ", parts) : value)}");
        };
        var cache = UpdateCacheMgr.GetInstance();
        Assert.Equal(UpdateReturnCode.DownloadFileListFailNoUrl, Fetch());
        Assert.Equal("StatusChange UpdateFinish DownloadFileListFailNoUrl", _told[^1]);
        Assert.Equal(UpdateReturnCode.DownloadFileListFail, Fetch(Nowhere, Nowhere + "2"));
        Assert.Equal(UpdateReturnCode.Success, Fetch(Nowhere, good));
        Assert.Contains("ChangeBakUrl 0", _told);
        Assert.Equal("1", File.ReadAllText(Path.Combine(_stage.Root, "cache/2/_CacheFlag_")));
        Assert.Equal(UpdateReturnCode.Success, Fetch(good));
        Assert.DoesNotContain("StatusChange DownResourceSuccess Continue", _told); // all files were there
        UpdateCacheMgr.ResetStatic();

        UpdateReturnCode Fetch(params string[] servers)
        {
            _told.Clear();
            var fetching = RoutineProvider.Instance.StartRoutine(cache.UpdateRoutine(_stage.Root, 2, [.. servers], 0));
            for (int i = 0; i < 20000 && !fetching.IsDone; i++, Thread.Sleep(1)) _world.Step(1, 0.05f);
            Assert.True(fetching.IsDone);
            return cache.returnCode;
        }
    }
}
