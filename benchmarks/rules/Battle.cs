using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using ZMatch3;

namespace Cinderhold.Benchmarks;

/// <summary>Measures two color bombs that clear the board repeatedly, with all animations and effects.</summary>
public sealed class Battle : Bench
{
    private const float Frame = 1 / 60f, SecondsToFirstMove = 3;
    private const int LaterClears = 11;

    private double _seconds, _mark;
    private long _bytes, _bytesMark;

    public override string About => "a full-screen clear on the board, in the game's own code: all but drawing";

    public override void Run()
    {
        Time.IsStepped = true;
        Screen.SetSize(1080, 1920);
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        var match = BattleStage.Build();
        match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [Level()], Seed = 7 });
        // The engine updates the layout while drawing, but the battle causes these updates, so their time is counted.
        GameLoop.Drawing += Pause;
        GameLoop.OverlayStarting += Resume;
        Open();

        AtMost("the slowest frame of the first clear", Clear().Slowest * 1000, 8, " ms");
        var later = Enumerable.Range(0, LaterClears).Select(_ => Clear()).ToList();
        AtMost("the slowest frame of a later clear, median", Median(later.Select(clear => clear.Slowest)) * 1000, 4, " ms");
        AtMost("garbage of a frame, on average", Median(later.Select(clear => clear.Bytes)) / 1024, 4, " KB");
    }

    private static ZEraseMapController Controller => ZEraseManager.Instance.eraseController!;

    /// <summary>
    /// Clears the board. Returns the time of the slowest frame in seconds, and the average number of allocated bytes per frame.
    /// </summary>
    private (double Slowest, double Bytes) Clear()
    {
        ZCoordinate from = new(4, 4), to = new(5, 4);
        Put(from);
        Put(to);
        Step();
        if (!Controller.Swap(from, to)) throw new InvalidOperationException("the color bombs cannot be swapped");

        double slowest = 0, bytes = 0;
        int frames = 0;
        for (; frames < 240 || !Controller.isWaitingForInput; frames++)
        {
            Step();
            slowest = Math.Max(slowest, _seconds);
            bytes += _bytes;
        }
        return (slowest, bytes / frames);
    }

    private static void Put(ZCoordinate co)
    {
        var piece = Controller.eraseMap!.GetCell(co)!.Object!;
        Controller.predefinedAnim.ReleaseElementView(piece, true);
        piece.ReplaceElement(ZElementName.COLOR_ERASE);
        Controller.eraseMapBoard.CreateElement(piece);
    }

    /// <summary>Opens the battle in real time, so that its background preparations have exactly as much time as in the game.</summary>
    private void Open()
    {
        long start = Stopwatch.GetTimestamp();
        for (int frame = 1; frame * Frame <= SecondsToFirstMove || !Controller.isWaitingForInput; frame++)
        {
            Step();
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, frame * Frame - Stopwatch.GetElapsedTime(start).TotalSeconds)));
        }
    }

    private void Step()
    {
        (_seconds, _bytes) = (0, 0);
        Resume();
        GameLoop.Step(Frame);
        Pause();
    }

    private void Resume() => (_mark, _bytesMark) = (ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread());

    private void Pause()
    {
        _seconds += ThreadTime.Now - _mark;
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesMark;
    }

    private static double Median(IEnumerable<double> values) => values.Order().ElementAt(LaterClears / 2);

    /// <summary>Creates a level with five colors, no obstacles, and a goal that cannot be reached.</summary>
    private static ZEraseMapData Level()
    {
        var level = new ZEraseMapData { limit = 100000 };
        level.levelProperty.isAutoShuffle = false;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = 100000 });
        level.layers.Add(new ZEraseMapData.LayerData { layer = "OBJECT", elements = [.. Enumerable.Repeat("RANDOM", 81)] });
        level.creators.Add(new ZEraseMapData.CreatorData { elements = [.. "ABCDE".Select(kind => new ZEraseMapData.KeyValue("NORMAL_" + kind, 10, 0, 0))] });
        level.genPositions = [.. Enumerable.Range(0, 9).Select(x => new ZEraseMapData.GenPos(x, 8, 0))];
        return level;
    }
}
