/*
 * Compares 1,000 running tweens with a plain loop that moves the same objects along the same
 * curve. Run measures ordinary frames, then frames in which each tween gets a new end, then the
 * memory for starting tweens. Begin has to come last, because it kills the tweens in _moves that
 * the earlier figures need.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

/// <summary>Measures a thousand objects that fly at the same time, as when all pieces of a board fly to their goals.</summary>
public sealed class Tweening : Bench
{
    private const int Count = 1000;

    private readonly Transform[] _things = new Transform[Count];
    private readonly ValueTween<Vector3>[] _moves = new ValueTween<Vector3>[Count];
    private float _time;

    public override string About => "1,000 tweens, against a plain loop that moves the same objects";

    public override void Run()
    {
        GameLoop.Reset();
        for (int i = 0; i < Count; i++) _things[i] = new SceneObject("thing").Transform;
        // A duration of a million seconds against steps of 0.001 keeps any tween from finishing
        // while it is measured.
        for (int i = 0; i < Count; i++) _moves[i] = _things[i].TweenLocalPosition(new Vector3(100, 50, 0), 1e6f).WithEase(Ease.OutCubic);
        AtMost("a frame of tweens, to that of the loop", Ratio(Frame, Loop, rounds: 301), 4);
        AtMost("bytes of a frame of tweens", Bytes(Frame), 0, " B");
        AtMost("a frame that sends all to another end, to that of the loop", Ratio(Redirect, Loop, rounds: 301), 5);
        // The share of each tween also includes killing the old ones and one frame.
        AtMost("bytes of a new move", Bytes(Begin) / Count, 450, " B");
        Tweens.KillAll();
        GameLoop.Reset();
    }

    private static void Frame() => GameLoop.Step(0.001f);

    private void Loop()
    {
        _time += 1e-6f;
        foreach (var thing in _things)
        {
            // This is the cubic ease-out by hand: at _time = 0.5 the rest is 0.5, and 1 - 0.125 =
            // 0.875 of the way gives (87.5, 43.75, 0).
            float rest = 1 - _time;
            thing.LocalPosition = Vector3.Lerp(Vector3.Zero, new Vector3(100, 50, 0), 1 - rest * rest * rest);
        }
    }

    private void Redirect()
    {
        foreach (var move in _moves) move.ChangeEnd(new Vector3(3, 4, 0));
        Frame();
    }

    private void Begin()
    {
        Tweens.KillAll();
        foreach (var thing in _things) thing.TweenLocalPosition(Vector3.One, 1e6f);
        Frame();
    }
}
