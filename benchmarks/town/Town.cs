using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using ZAD.Framework.Map;
using ZMatch3;

namespace Cinderhold.Benchmarks;

/// <summary>
/// Compares the running game in a fully developed town, with the camera circling above it, to a battle in the same window.
/// </summary>
public sealed class Town : Bench
{
    private const float Frame = 1 / 60f, Radius = 0.1f;
    private const int Lap = 300, FirstLevel = 101;

    private double _seconds, _mark;
    private long _bytes, _bytesMark;

    public override string About => "a grown town while panning, in the game's own scripts: all but drawing, and the whole frame";

    public override void Run()
    {
        using var window = new GameWindow("town", 540, 960, silent: true);
        Time.IsStepped = true;
        using var game = new GameStage();
        bool isHeard = false;
        game.Change(town => SampleTowns.MakeGrown(town, game.Tables), _ => isHeard = true);
        GameStage.Until(() => isHeard && MapManager.instance.IsSettled, "the grown town");
        var middle = CameraManager.instance.GetCameraPosition();
        void Pan(int frame)
        {
            var (sine, cosine) = MathF.SinCos(frame * MathF.Tau / Lap);
            CameraManager.instance.MoveCameraQuickToPosition(middle + new Vector3(sine, cosine, 0) * Radius);
        }

        // The first laps create the entities and let the fog of the new areas disappear; they are not counted.
        Measure(window, 2 * Lap, Pan);
        GameLoop.InputRead += Resume;
        GameLoop.Drawing += Pause;
        var town = Measure(window, Lap, Pan);

        GameStage.Call("LevelBattle", "Play", FirstLevel, (Action<bool>)(static _ => { }));
        GameStage.Until(static () => ZEraseManager.Instance.eraseController is { isWaitingForInput: true }, "the battle");
        Measure(window, Lap / 2, static _ => { });
        var battle = Measure(window, Lap, static _ => { });
        GameLoop.InputRead -= Resume;
        GameLoop.Drawing -= Pause;

        AtMost("all but drawing, the slowest frame of a hundred", town.Slow * 1000, 4, " ms");
        AtMost("garbage of a frame, on average", town.Bytes / 1024, 4, " KB");
        AtMost("the whole frame, against a battle's", town.Whole / battle.Whole, 2);
    }

    /// <summary>
    /// Returns the time and the allocated bytes of the game's thread without drawing, and the processor time of whole frames. The
    /// latter includes all threads, since a software driver draws on several.
    /// </summary>
    private (double Slow, double Bytes, double Whole) Measure(GameWindow window, int frames, Action<int> move)
    {
        var seconds = new double[frames];
        var start = Environment.CpuUsage.TotalTime;
        _bytes = 0;
        for (int i = 0; i < frames; i++)
        {
            _seconds = 0;
            move(i);
            window.Step(Frame);
            seconds[i] = _seconds;
        }
        return (seconds.Order().ElementAt(frames * 99 / 100), (double)_bytes / frames,
            (Environment.CpuUsage.TotalTime - start).TotalSeconds);
    }

    private void Resume() => (_mark, _bytesMark) = (ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread());

    private void Pause()
    {
        _seconds += ThreadTime.Now - _mark;
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesMark;
    }
}
