/*
 * Describes requests about audio: play or stop a sound by its resource name, pause the music of a
 * place, or start challenge music. The Create methods fill an event and return it, and sending is
 * left to the caller. A sound can be chosen by name or by button type, and both ways end in the
 * same Create.
 */
using System;
using Cinderhold;

namespace GameEvents;

/// <summary>Plays a sound of the match-3 audio table.</summary>
public sealed class PlaySound : ZGameEventBase<PlaySound>
{
    public string audioName = "";
    public float volum;
    public Action? callback;
    public bool loop;

    public static PlaySound Create(string audioName, float volum, Action? callback, bool loop)
    {
        var gameEvent = Create();
        gameEvent.audioName = audioName;
        gameEvent.volum = volum;
        gameEvent.callback = callback;
        gameEvent.loop = loop;
        return gameEvent;
    }

    /// <summary>
    /// The number of the enumeration member is the row id in the audio table. If the row or its
    /// resource is missing, the event is still made, with an empty name.
    /// </summary>
    public static PlaySound Create(ButtonSound soundType, float volum, Action? callback, bool loop) =>
        Create(ZTableManager.Instance.GetAudioByID((int)soundType)?.Resource ?? "", volum, callback, loop);
}

/// <summary>Stops a sound.</summary>
public sealed class StopSound : ZGameEventBase<StopSound>
{
    public string audioName = "";

    public static StopSound Create(string audioName)
    {
        var gameEvent = Create();
        gameEvent.audioName = audioName;
        return gameEvent;
    }
}

/// <summary>Pauses or resumes the music of a place.</summary>
public sealed class PauseMusic : ZGameEventBase<PauseMusic>
{
    public bool pause;
    public ZAudioLogic.WhereSwitchMusic where;

    public static PauseMusic Create(bool pause, ZAudioLogic.WhereSwitchMusic where)
    {
        var gameEvent = Create();
        gameEvent.pause = pause;
        gameEvent.where = where;
        return gameEvent;
    }
}

/// <summary>Starts the music of a challenge.</summary>
public sealed class PlayChallengeMusic : ZGameEventBase<PlayChallengeMusic>;
