using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using GameUpdate;

namespace Cinderhold.Benchmarks;

/// <summary>
/// Measures a start that downloads 200 MB. The window must remain responsive while files are received, checked and installed.
/// </summary>
public sealed class Update : Bench
{
    private const int FileCount = 50, FileSize = 4 << 20, OtherFiles = 3000, Rounds = 3;

    public override string About => "the longest frame while an update runs";

    public override void Run()
    {
        var frames = new double[Rounds];
        // The best of several rounds is used, since other programs may slow down single rounds, but slow code would affect all.
        for (int i = 0; i < Rounds; i++) frames[i] = LongestFrame();
        AtMost("longest frame", frames.Min() * 1000, 8, " ms");
    }

    private static double LongestFrame()
    {
        string package = Directory.CreateTempSubdirectory("cinderhold-package-").FullName;
        var others = MadeVersion.Files(OtherFiles, 10, 1, static _ => false).ToDictionary(static file => "other-" + file.Key, static file => file.Value);
        MadeVersion.Write(package, 1, others);
        var stage = new UpdateStage(package);
        var files = MadeVersion.Files(FileCount, FileSize, 2, static _ => true);
        files[MadeVersion.Scripts] = MadeVersion.Pack(new string('x', 4 << 20));
        foreach (var (name, bytes) in others) files.Add(name, bytes);
        stage.Publish(2, files);

        GameLoop.Reset();
        var running = stage.Start();
        double longest = 0;
        for (int frame = 0; !running.IsDone; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            GameLoop.Step(1 / 60f);
            // The first frames compile code, which happens before the window is visible in the game.
            if (frame > 10) longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalSeconds);
            Thread.Sleep(4);
        }
        if (UpdateStage.Update.returnCode != UpdateReturnCode.Success)
            throw new InvalidOperationException($"the update ended with {UpdateStage.Update.returnCode}");
        stage.Dispose();
        Directory.Delete(package, recursive: true);
        return longest;
    }
}
