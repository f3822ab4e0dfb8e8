/*
 * Carries an on or off choice for sounds and for music as two separate event types, whose Create
 * methods fill in the value and leave the sending to the caller.
 */
using Cinderhold;

namespace ZSettingEvents;

/// <summary>Turns sounds on or off.</summary>
public sealed class SoundEnabled : ZGameEventBase<SoundEnabled>
{
    public bool enabled;

    public static SoundEnabled Create(bool enabled)
    {
        var gameEvent = Create();
        gameEvent.enabled = enabled;
        return gameEvent;
    }
}

/// <summary>Turns music on or off.</summary>
public sealed class MusicEnabled : ZGameEventBase<MusicEnabled>
{
    public bool enabled;

    public static MusicEnabled Create(bool enabled)
    {
        var gameEvent = Create();
        gameEvent.enabled = enabled;
        return gameEvent;
    }
}
