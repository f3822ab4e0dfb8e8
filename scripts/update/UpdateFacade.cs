using System;
using System.Collections.Generic;
using Cinderhold;

/// <summary>Runs the scripts' delayed and repeated calls. It is paused during a battle.</summary>
public static class UpdateFacade
{
    private static readonly List<Updator> _updators = [];
    private static bool _rests;

    public static void Begin()
    {
        _updators.Clear();
        _rests = false;
        GameMain.OnUpdateEvent = Update;
    }

    /// <summary>Pauses all calls when a battle begins, to leave the whole frame time to the battle.</summary>
    public static void RemoveFrameUpdatorsWhenBattle() => _rests = true;

    public static void AddFrameUpdatorsWhenLeaveBattle() => _rests = false;

    internal static Updator Add(Updator updator)
    {
        _updators.Add(updator);
        return updator;
    }

    internal static void Remove(Updator updator) => updator.IsOver = true;

    private static void Update()
    {
        if (_rests) return;
        // Calls that are added during the loop are first updated in the next frame.
        for (int i = 0, count = _updators.Count; i < count; i++) _updators[i].Advance();
        _updators.RemoveAll(updator => updator.IsOver);
    }
}
