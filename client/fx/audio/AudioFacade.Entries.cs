using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public partial class AudioFacade
{
    /// <summary>The sounds that play, by id. The ids of one-shots count up from 0; the id of a long sound is made from its name.</summary>
    private readonly Dictionary<int, AudioSourceData> _activeAudioMap = [];

    /// <summary>The ids of the playing sounds by name, the oldest first.</summary>
    private readonly Dictionary<string, List<int>> _playingAudioMap = [];
    private readonly List<int> deleteList = [];
    private int _onceAudioCounter;

    /// <summary>Ends the sound when its clip has played to the end.</summary>
    public static void SetRecyleTimer(AudioSourceData data)
    {
        const float secondsOfSilence = 2;
        float length = data.length;
        Timers.Start(static over => _instance?.RecyleAudioSource((AudioSourceData)over!), data,
            (length > 0 ? length : secondsOfSilence) + data.delay, handle: data);
    }

    private AudioSourceData? PlaySound(string? name, Vector3? position, bool loop, bool isCanInterrupt,
        Action? onComplete, int countLimit, int minInterval, float volume)
    {
        if (string.IsNullOrEmpty(name) || ReachCountLimit(name, countLimit, minInterval)) return null;
        var data = Take(name, _onceAudioCounter++, GameAudioType.Sound, isCanInterrupt, onComplete);
        data.isAuto = true;
        if (position is { } place) data.PlaySound3D(name, place, _soundVolume * volume, loop);
        else data.PlaySound(name, _soundVolume * volume, loop);
        InterruptAudio(data.audioId);
        return data;
    }

    private AudioSourceData? PlayBgMusic(string? name, bool loop, float delay, bool isCanInterrupt, Action? onComplete, int countLimit, float volume)
    {
        if (name == null || ReachCountLimit(name, countLimit, 0)) return null;
        int id = LongId(name);
        if (_activeAudioMap.TryGetValue(id, out var playing)) return playing;
        var data = Take(name, id, GameAudioType.Music, isCanInterrupt, onComplete);
        data.PlayMusic(name, _musicVolume * volume, loop, delay);
        InterruptAudio(id);
        return data;
    }

    private AudioSourceData Take(string name, int id, GameAudioType type, bool isCanInterrupt, Action? onComplete)
    {
        var data = AudioSourceFactory.instance.CreateOrRetrive(_audioManger!);
        data.Cancel();
        data.audioId = id;
        data.audioType = type;
        data.complete = onComplete;
        data.isCanInterrupt = isCanInterrupt;
        data.createTime = (float)Time.SinceStartup;
        data.source.Mute = type == GameAudioType.Sound ? !_soundEnabled : !_musicEnabled;
        _activeAudioMap[id] = data;
        if (!_playingAudioMap.TryGetValue(name, out var ids)) _playingAudioMap[name] = ids = [];
        ids.Add(id);
        return data;
    }

    private bool ReachCountLimit(string name, int countLimit, int minInterval)
    {
        if (countLimit < 1 || !_playingAudioMap.TryGetValue(name, out var ids)) return false;
        if (ids.Count > 0 && ids[0] >= 1 && _activeAudioMap.TryGetValue(ids[0], out var oldest) && oldest.createTime > 0
            && Math.Floor((Time.SinceStartup - oldest.createTime) * 1000) < minInterval) return true;
        return ids.Count >= countLimit;
    }

    /// <summary>Stops all interruptible sounds whose clips have started, because a new sound begins.</summary>
    private void InterruptAudio(int newId)
    {
        deleteList.Clear();
        foreach (var (id, data) in _activeAudioMap)
        {
            if (id == newId || !data.isCanInterrupt || !data.isAuto || data.source == null || data.source.Clip == null) continue;
            deleteList.Add(id);
            _playingAudioMap.Remove(data.path);
            Free(data);
        }
        foreach (int id in deleteList) _activeAudioMap.Remove(id);
    }

    private void RecyleAudioSource(AudioSourceData data)
    {
        int turn = data.turn;
        data.complete?.Invoke();
        if (turn == data.turn) End(data); // otherwise the callback has stopped this sound, and its source may be playing another one
    }

    private void DoStopSound(AudioSourceData? data)
    {
        if (data != null && IsActive(data)) End(data);
    }

    private void End(AudioSourceData data)
    {
        _activeAudioMap.Remove(data.audioId);
        if (_playingAudioMap.TryGetValue(data.path, out var ids))
        {
            ids.Remove(data.audioId);
            if (ids.Count == 0) _playingAudioMap.Remove(data.path);
        }
        Free(data);
    }

    private void DoStop(string? name)
    {
        if (Long(name) is not { } data) return;
        _activeAudioMap.Remove(data.audioId);
        _playingAudioMap.Remove(data.path);
        Free(data);
    }

    private void DoClearAll()
    {
        foreach (var data in _activeAudioMap.Values) Free(data);
        _activeAudioMap.Clear();
        _playingAudioMap.Clear();
    }

    private void DoPause(string? name)
    {
        if (Long(name) is not { } data) return;
        data.Pause();
        data.userPaused = true;
    }

    private void DoResume(string? name)
    {
        if (Long(name) is not { } data) return;
        data.userPaused = false;
        data.UnPause();
    }

    private bool DoIsPlaying(string? name) =>
        name != null && (_playingAudioMap.ContainsKey(name) || Long(name) is { } data && data.source.IsPlaying);

    private static void Free(AudioSourceData data)
    {
        data.Clear();
        AudioSourceFactory.instance.Recyle(data);
    }

    // A freed entry keeps its old ID, which may now belong to another sound.
    private bool IsActive(AudioSourceData data) => _activeAudioMap.TryGetValue(data.audioId, out var active) && active == data;

    private AudioSourceData? Long(string? name) => name == null ? null : _activeAudioMap.GetValueOrDefault(LongId(name));

    /// <summary>Returns the ID of a long sound. It is negative, so that it differs from those of one-shots.</summary>
    private static int LongId(string name) => name.Aggregate(17, static (hash, letter) => hash * 31 + letter) | int.MinValue;
}
