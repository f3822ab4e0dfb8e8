using System;
using System.Collections.Generic;
using Cinderhold;

/// <summary>The scripts' own frame: whatever wants to be called later or again and again. It rests during a battle.</summary>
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

    /// <summary>A battle has begun: its pictures need the whole frame.</summary>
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
        // Those that are added meanwhile wait for the next frame.
        for (int i = 0, count = _updators.Count; i < count; i++) _updators[i].Advance();
        _updators.RemoveAll(updator => updator.IsOver);
    }
}
