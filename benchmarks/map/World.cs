using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using Cinderhold.Scenes;

namespace Cinderhold.Benchmarks;

/// <summary>Measures the running game on the world map: panning, jumping, borders, crowds, and moving between town and world.</summary>
public sealed class World : Bench
{
    private const float Frame = 1 / 60f;
    private const int Lap = 400;

    private double _seconds, _mark;

    public override string About => "the world map in the game's own scripts: panning, a jump, borders, marching crowds, fifty flights";

    public override void Run()
    {
        using var window = new GameWindow("world", 270, 480, silent: true);
        Time.IsStepped = true;
        using var game = new GameStage();
        WorldStage.FlyOut();
        GameLoop.InputRead += Resume;
        GameLoop.Drawing += Pause;
        AtMost("panning far out, the slowest frame of a hundred", Panning(window, WorldStage.FarScale), 4, " ms");
        AtMost("panning at the middle zoom, the same", Panning(window, WorldStage.MiddleScale), 4, " ms");
        AtMost("the slowest frame after a jump, far out", Jumping(window, WorldStage.FarScale, 1000, 150), 8, " ms");
        AtMost("the same at the middle zoom", Jumping(window, WorldStage.MiddleScale, 200, 1000), 8, " ms");
        GameLoop.InputRead -= Resume;
        GameLoop.Drawing -= Pause;

        var (many, few) = (Squares(200), Squares(50));
        AtMost("the border of 200 squares by that of 50", Ratio(() => Border(many), () => Border(few), 41), 5);
        Flights(window);
        WorldStage.FlyOut();
        WorldStage.Jump(30, 30, WorldStage.NearScale);
        Marching(2);
        AtMost("2,000 marching figures by 200", Marching(20) / Marching(2), 11);
    }

    /// <summary>Creates a territory with squares of radius 10, in rows of ten.</summary>
    private static List<BoundPoint> Squares(int count) => [.. Enumerable.Range(0, count).Select(index =>
    {
        var point = new BoundPoint();
        point.Init(100 + index % 10 * 19 + index / 10 % 3 * 4, 100 + index / 10 * 19, index, 10);
        return point;
    })];

    private static void Border(List<BoundPoint> squares) =>
        MapBoundComponent.CreateLineMeshWithCorner(MapBoundComponent.Calculate(squares, default)).DestroyNow();

    /// <summary>Returns the time of a frame without drawing, with this number of crowds of a hundred figures in view.</summary>
    private static double Marching(int count)
    {
        var middle = CameraManager.instance.GetCameraPosition();
        var crowds = Enumerable.Range(0, count).Select(_ => ResourceFacade.instance.LoadTemplate("WorldMap/March", false)!).ToList();
        foreach (var crowd in crowds)
            crowd.GetComponent<NoisyZombieComponent>()!.GenerateZombies(100, middle, middle + Vector3.UnitY, new(4), new(3), 600, 0);
        Steps(200);
        double seconds = BestSeconds(static () => Steps(20), 15);
        foreach (var crowd in crowds) ResourceFacade.instance.Unload(crowd);
        return seconds;
    }

    private static void Steps(int frames)
    {
        for (int i = 0; i < frames; i++) GameLoop.Step(Frame);
    }

    private void Flights(GameWindow window)
    {
        WorldStage.FlyHome();

        // The title's music uses 17 MB and is released a minute after its end. If that happened between the flights, it would hide
        // memory leaks.
        for (int frame = 0; frame < 600; frame++) GameLoop.Step(Time.LongestFrame);
        var (objects, bytes) = Fly(5);
        var later = Fly(45);
        AtMost("objects after fifty flights, beside five", 100.0 * Math.Abs(later.Objects - objects) / objects, 2, " %");
        AtMost("the managed heap, the same", 100.0 * Math.Abs(later.Bytes - bytes) / bytes, 2, " %");

        (int Objects, long Bytes) Fly(int times)
        {
            for (int i = 0; i < times; i++)
            {
                WorldStage.FlyOut();
                WorldStage.FlyHome();
            }

            // The frames of the flights are not drawn, and only drawn frames free the buffers of released meshes.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            for (int frame = 0; frame < 10; frame++) window.Step(Frame);
            return (Engine.Scenes.FindAll<Transform>(includeInactive: true).Count(), GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    /// <summary>
    /// Moves the camera in a circle over the settled land, by one screen width per second. The first lap creates the entities and
    /// is not counted.
    /// </summary>
    private double Panning(GameWindow window, float scale)
    {
        var middle = MapUtils.GlobalGridPosToWorldPos(MapUtils.selfCityX, MapUtils.selfCityY);
        CameraManager.instance.ChangeCameraScale(scale);
        var times = Frames(window, 2 * Lap, frame =>
        {
            var (sine, cosine) = MathF.SinCos(frame * MathF.Tau / Lap);
            CameraManager.instance.MoveCameraQuickToPosition(middle + new Vector3(sine, cosine, 0) * scale / 4);
        });
        return times.Skip(Lap).Order().ElementAt(Lap * 99 / 100);
    }

    /// <summary>Jumps from a corner of the block to the settled land, and then to an area that was never visible.</summary>
    private double Jumping(GameWindow window, float scale, int x, int y)
    {
        (int X, int Y)[] goals = [(x, y), (y < x ? 680 : 520, 620), (1200 - x, y)];
        return Frames(window, 60 * goals.Length, frame => WorldStage.Jump(goals[frame / 60].X, goals[frame / 60].Y, scale)).Max();
    }

    /// <summary>Returns the time in milliseconds that the game's thread needs for each frame, without drawing.</summary>
    private double[] Frames(GameWindow window, int count, Action<int> move)
    {
        var times = new double[count];
        for (int i = 0; i < count; i++)
        {
            double start = ThreadTime.Now;
            move(i);
            _seconds = ThreadTime.Now - start;
            window.Step(Frame);
            times[i] = _seconds * 1000;
            Thread.Sleep(1);
        }
        return times;
    }

    private void Resume() => _mark = ThreadTime.Now;
    private void Pause() => _seconds += ThreadTime.Now - _mark;
}
