using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Runs the behavior trees while it is active.</summary>
public sealed class BehaviorTreeContext : Component
{
    private static readonly Dictionary<string, BehaviorBlackboard> _shared = [];

    public static BehaviorClock Clock { get; private set; } = new();

    /// <summary>The blackboard of this name, shared by all who ask for it.</summary>
    public static BehaviorBlackboard GetSharedBlackboard(string name) =>
        _shared.TryGetValue(name, out var known) ? known : _shared[name] = new BehaviorBlackboard();

    /// <summary>Discards all running trees and blackboards.</summary>
    public static void ResetStatic()
    {
        _shared.Clear();
        Clock = new BehaviorClock();
    }

    private void OnFrame() => Clock.Advance(Time.DeltaTime);
}
