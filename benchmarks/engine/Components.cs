/*
 * Measures what the game loop needs to call OnFrame on 10,000 components, against a loop over as
 * many delegates that do the same increment. It also checks that a frame allocates nothing.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

public sealed class Components : Bench
{
    private const int Count = 10_000;

    public override string About => "10,000 components with OnFrame, against a plain loop over 10,000 delegates";

    private sealed class Counter : Component
    {
        public int Frames;
        private void OnFrame() => Frames++;
    }

    public override void Run()
    {
        Time.IsStepped = true;
        var delegates = new Action[Count];
        for (int i = 0; i < Count; i++)
        {
            new SceneObject("counter").AddComponent<Counter>();
            // This counter belongs to no scene object; only its delegate increments it.
            var plain = new Counter();
            delegates[i] = () => plain.Frames++;
        }
        Action frame = () => GameLoop.Step(0.001f);
        // Single frames are short, so the median is taken over many rounds.
        AtMost("time of a frame to that of the loop", Ratio(frame, () => { foreach (var call in delegates) call(); }, rounds: 301), 3);
        AtMost("garbage a frame", Bytes(frame), 0, " B");
        GameLoop.Reset();
    }
}
