/*
 * Compares the cost of map updates between small and large maps with the same number of objects in
 * view, and between still maps with few and many entities. Fill builds each map from nothing and
 * returns only when the tree has settled and the visible entities exist. Passes and Ticks then
 * repeat the measured work. Last, FramesThatWaited blocks the refresh thread on purpose and checks
 * that frames go on without it. The managers are static, so Reset has to run between maps.
 */
using System;
using System.IO;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold.Benchmarks;

/// <summary>Checks that the time of a map update depends on the number of objects in view, not on their total number.</summary>
public sealed class Map : Bench
{
    /// <summary>
    /// 25 objects in a row fill the width of the view, and its height of 80 has room for 2,000 of
    /// them, the largest number that Run puts in view.
    /// </summary>
    private const int Repeats = 200, InRow = 25;

    private sealed class Thing : MapElement
    {
        public Action? WhenAttached;

        public override void OnAttached() => WhenAttached?.Invoke();
    }

    private sealed class Pool : MapEntityPool
    {
        public override MapEntity Create() => new();
    }

    private static readonly Rect _view = new(600, 600, 25, 80);

    public override string About => "the viewport pass in a large and a small tree, the tick of a still map, a frame during a refresh";

    public override void Run()
    {
        Time.IsStepped = true;
        using (var assembly = File.OpenRead(typeof(Maps).Assembly.Location)) HotFixFacade.Instance.appdomain.LoadAssembly(assembly);
        HotFixBinding.instance.Init();
        HotFixUtilHelper.Init();

        Fill(500, 5_000);
        // Two seconds of passes let the runtime optimize the code before the first figure, by
        // which the later one is divided.
        for (long end = Environment.TickCount64 + 2000; Environment.TickCount64 < end;) Passes();
        double small = BestSeconds(Passes, 25);
        Fill(500, 500_000);
        AtMost("a pass, 500 in view: of 500,000 by of 5,000", BestSeconds(Passes, 25) / small, 1.5);
        AtMost("allocated for a pass", Bytes(Passes) / Repeats, 0, " bytes");

        Fill(20, 20);
        for (long end = Environment.TickCount64 + 1000; Environment.TickCount64 < end;) Ticks();
        double few = BestSeconds(Ticks, 25);
        Fill(2_000, 2_000);
        AtMost("a still map's tick: 2,000 entities by 20", BestSeconds(Ticks, 25) / few, 1.5);
        AtMost("frames that waited for a busy worker", FramesThatWaited(), 0);

        Reset();
        HotFixFacade.ResetStatic();
        GameLoop.Reset();
        Time.IsStepped = false;
    }

    private static void Reset()
    {
        GameLoop.Reset();
        MapManager.ResetStatic();
        QuadtreeManager.ResetStatic();
        ZAD.Framework.SceneObjectPool.ResetStatic();
    }

    /// <summary>Creates a map with some objects in the viewport and the others spread over the rest of the block.</summary>
    private static void Fill(int inView, int all)
    {
        Reset();
        QuadtreeManager.instance.CreateRoot(Vector2.Zero);
        MapManager.instance.AddPool(MapObjectDisplayType.TREE, new Pool());
        var random = new Random(1);
        // The margin of 1 is wider than an object of 0.8, so that no object placed outside reaches
        // into the view.
        var kept = new Rect(_view.X - 1, _view.Y - 1, _view.Width + 2, _view.Height + 2);
        // The id only advances when an object is added. A random place inside the margin is
        // dropped and the loop tries again with the same id. The fixed seed gives the same map in
        // each run.
        for (int id = 0; id < all;)
        {
            var place = new Vector2(random.NextSingle(), random.NextSingle()) * QuadtreeManager.RootLength;
            // The first objects stand in a grid from the corner of the view: id 26 gets the offset
            // (1.5, 1.5). The place is computed before id++ takes effect.
            if (id < inView) Add(_view.Position + new Vector2(id % InRow + 0.5f, id / InRow + 0.5f), id++);
            else if (!kept.Contains(place)) Add(place, id++);
        }
        // The tree is refreshed on another thread, so the passes go on, with pauses for it, until
        // it has settled and the objects in view have their entities.
        do
        {
            Pass();
            Thread.Sleep(1);
        }
        while (!QuadtreeManager.instance.IsSettled || MapManager.instance.GetCollction(MapObjectDisplayType.TREE).Count < inView);
        MapManager.instance.Update();
    }

    private static Thing Add(Vector2 place, int id) =>
        new() { _display = { type = (byte)MapObjectDisplayType.TREE, signature = id }, width = 0.8f, height = 0.8f, position = place };

    private static void Pass()
    {
        GameLoop.Step(0.001f);
        MapManager.instance.UpdateViewport(default, _view, 1, 0);
        MapManager.instance.Update();
    }

    private static void Passes()
    {
        for (int i = 0; i < Repeats; i++) Pass();
    }

    private static void Ticks()
    {
        // One call makes 10,000 updates.
        for (int i = 0; i < 50 * Repeats; i++) MapManager.instance.Update();
    }

    /// <summary>
    /// Returns the number of frames that waited for the refresh thread. The thread locks the forest until a hundred frames have
    /// run; a frame that waits for it takes a second.
    /// </summary>
    private static int FramesThatWaited()
    {
        using ManualResetEventSlim holds = new(), framesRan = new();
        // The id -1 cannot collide with those of Fill, which start at 0.
        Add(Vector2.One, -1).WhenAttached = () =>
        {
            holds.Set();
            framesRan.Wait(1000);
            holds.Reset();
        };
        MapManager.instance.Update();
        // The frames may only start once the thread holds the lock; otherwise they would prove
        // nothing.
        holds.Wait();
        int waited = 0;
        for (int frame = 0; frame < 100; frame++)
        {
            Pass();
            // A frame that waits gets on only after the thread has given up and reset the event,
            // so a reset event reveals it. The event then stays reset, and the frames after it
            // count too.
            if (!holds.IsSet) waited++;
        }
        framesRan.Set();
        // Both events are disposed on return, so the thread must have finished with them first.
        SpinWait.SpinUntil(() => !holds.IsSet);
        return waited;
    }
}
