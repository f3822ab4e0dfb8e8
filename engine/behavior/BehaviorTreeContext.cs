using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Lets the behavior trees live. While it is off, they wait.</summary>
public sealed class BehaviorTreeContext : Component
{
    private static readonly Dictionary<string, BehaviorBlackboard> _shared = [];

    public static BehaviorClock Clock { get; private set; } = new();

    /// <summary>The blackboard that all who ask for this name have in common.</summary>
    public static BehaviorBlackboard GetSharedBlackboard(string name) =>
        _shared.TryGetValue(name, out var known) ? known : _shared[name] = new BehaviorBlackboard();

    /// <summary>Forgets all trees under way and what they knew.</summary>
    public static void ResetStatic()
    {
        _shared.Clear();
        Clock = new BehaviorClock();
    }

    private void OnFrame() => Clock.Advance(Time.DeltaTime);
}
