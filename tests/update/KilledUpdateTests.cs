using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using GameUpdate;
using Xunit;

namespace Cinderhold.Tests.Update;

public sealed class KilledUpdateTests
{
    private const int Kills = 14, MostAnswers = 10, LongestMilliseconds = 30;

    /// <summary>Returns thirty files; all but the last five differ in each version.</summary>
    private static Dictionary<string, byte[]> Version(int number)
    {
        var files = MadeVersion.Files(30, 150_000, number, i => i < 25);
        files[MadeVersion.Scripts] = MadeVersion.Pack("scripts " + number);
        return files;
    }

    [Fact]
    public async Task An_update_that_is_killed_again_and_again_arrives_whole()
    {
        string package = Directory.CreateTempSubdirectory("cinderhold-package-").FullName;
        var versions = new[] { 1, 2, 3 }.ToDictionary(number => number, Version);
        MadeVersion.Write(package, 1, versions[1]);
        using var stage = new UpdateStage(package);
        var asked = new HashSet<string>();
        var answered = new SemaphoreSlim(0);
        stage.Servers.Content.Interfere = async context =>
        {
            lock (asked) asked.Add(Path.GetFileName(context.Request.Path.Value!));
            await Task.Delay(10 + asked.Count % 5 * 10);
            context.Response.OnCompleted(() => Task.FromResult(answered.Release()));
            return false;
        };
        string service = stage.Servers.Settings.ForGame["versionService"], home = Folders.Persistent;
        var chance = new Random(7);
        var finished = new HashSet<string>();
        for (int kill = 0; kill <= Kills; kill++)
        {
            int newest = kill <= Kills / 2 ? 2 : 3;
            if (kill is 0 or Kills / 2 + 1)
            {
                stage.Publish(newest, versions[newest]);
                finished.Clear();
            }
            lock (asked) asked.Clear();
            while (answered.Wait(0))
            {
            }
            using var game = Player.Start(package, home, service);
            if (kill < Kills)
            {
                // The process is killed at a random moment between two answers, or after the last one.
                for (int left = chance.Next(1, MostAnswers); left > 0 && !game.HasExited; left--) answered.Wait(2000);
                await Task.Delay(chance.Next(LongestMilliseconds));
                game.Kill();
            }
            await game.WaitForExitAsync();
            if (kill == Kills) Assert.Equal((int)UpdateReturnCode.Success, game.ExitCode);

            lock (asked) Assert.Empty(asked.Intersect(finished));
            foreach (string file in Directory.Exists(stage.Resources) ? Directory.GetFiles(stage.Resources) : [])
            {
                string name = Path.GetFileName(file);
                if (name.EndsWith(".tmp")) continue;
                var bytes = File.ReadAllBytes(file);
                int version = name == "HotFixProjectDll.bytes" ? int.Parse(Encoding.UTF8.GetString(bytes)["scripts ".Length..])
                    : versions.Keys.LastOrDefault(number => versions[number][name].AsSpan().SequenceEqual(bytes));
                Assert.True(version > 0, $"{name} is half-written after kill {kill}");
                if (version == newest && name != "HotFixProjectDll.bytes") finished.Add(name);
            }
        }
        foreach (var (name, bytes) in versions[3].Take(25)) Assert.Equal(bytes, File.ReadAllBytes(Path.Combine(stage.Resources, name)));
        Assert.True(UpdateManager.IsAnnouncedFile("HotFixProjectDll.bytes", "scripts 3"u8));
        Assert.False(File.Exists(Path.Combine(stage.Root, "ver/unfinished.txt")));
        Directory.Delete(package, recursive: true);
    }
}
