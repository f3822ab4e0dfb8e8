using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Plays the sounds of the match-3 audio table. Each row of the table has its audio sources ready, because
/// a cascade plays dozens of sounds within a second.
/// </summary>
public partial class ZAudioManager : ZSingleton.Singleton<ZAudioManager>
{
    [NotAuthored] public bool isPlayMusic = true;

    /// <summary>True while <see cref="ZAudioLogic"/> has a reason to pause the music.</summary>
    [NotAuthored] public bool isMusicPaused;
    [NotAuthored] public bool isPlaySound = true;
    private float musicVolume = 1;
    private float soundVolume = 1;
    private int lastPlayAudioId = -1;

    /// <summary>The registered rows by id. Only these can be played.</summary>
    private readonly Dictionary<int, ZTableAudio.Entry> audioDatas = [];

    /// <summary>The time of the last start, for rows with a least interval.</summary>
    private readonly Dictionary<int, float> audioPlayTimestamps = [];
    private readonly Dictionary<int, Queue<AudioSource>> cacheAudios = [];

    /// <summary>The playing sources of each row, the oldest first.</summary>
    private readonly Dictionary<int, Queue<AudioSource>> playingAudios = [];

    /// <summary>The music that was requested before it was loaded.</summary>
    private int loadingMusicId = -1;

    public virtual void Init()
    {
    }

    public virtual bool IsAudioLoad(int id) => GetAudioData(id) != null;
    public virtual string? GetAudioName(int id) => GetAudioData(id)?.Resource;
    public virtual bool GetAudioIsLocalization(int id) => GetAudioData(id) is { IsLocalization: > 0 };
    public virtual int GetAudioCacheNum(int id) => GetAudioData(id)?.MaxCount ?? 0;
    public virtual AudioType GetAudioType(int id) => GetAudioData(id) is { } row ? TypeOf(row) : AudioType.None;
    public virtual bool IsAudioLoop(int id) => GetAudioType(id) == AudioType.Music;
    public virtual float GetAudioDelay(int id) => 0;
    public virtual int GetAudioScenes(int id) => GetAudioData(id)?.Scenes ?? 0;

    public ZTableAudio.Entry? GetAudioData(int id)
    {
        if (audioDatas.TryGetValue(id, out var row)) return row;
        D.warn("Can't get audio info name==" + id);
        return null;
    }

    /// <returns>The playing source, or null if the sound may not be played now.</returns>
    public AudioSource? PlayAudio(int id, float volume = 1, Action? callback = null, bool loop = false)
    {
        if (GetAudioData(id) is not { } row) return null;
        var type = TypeOf(row);
        if (type == AudioType.Music)
        {
            if (!isPlayMusic || isMusicPaused)
            {
                GetReadyPlayAudio(id, type); // the music starts as soon as music is allowed again
                return null;
            }
            loop = true;
        }
        else if (!isPlaySound) return null;

        if (row.MinInterval > 0 && (Time.Now - audioPlayTimestamps.GetValueOrDefault(id, float.MinValue)) * 1000 < row.MinInterval) return null;
        if (GetReadyPlayAudio(id, type) is not { } source) return null;
        if (row.MinInterval > 0) audioPlayTimestamps[id] = (float)Time.Now;

        source.Volume = (type == AudioType.Music ? musicVolume : soundVolume) * volume;
        source.Loop = loop;
        float delay = CheckPlayDelay(id) ? GetAudioDelay(id) : 0;
        source.PlayDelayed(delay);
        if (!loop && callback != null) this.Delay(source.Clip!.Length + delay, callback);
        return source;
    }

    public void StopAudio(int id)
    {
        if (!playingAudios.TryGetValue(id, out var busy)) return;
        while (busy.TryDequeue(out var source))
        {
            source.Stop();
            Recycle2CacheAudios(id, source);
        }
    }

    public void StopAudios() => StopAudios(_ => true);
    public void StopAudios(AudioType type) => StopAudios(id => GetAudioType(id) == type);
    public void StopAudios(WhereAudioPlay scene) => StopAudios(id => GetAudioScenes(id) == (int)scene);

    /// <summary>Returns whether this row was also the last one to be played, and records it as the last one.</summary>
    public bool CheckPlayDelay(int id)
    {
        if (lastPlayAudioId == id) return true;
        lastPlayAudioId = id;
        return false;
    }

    protected void OnFrame()
    {
        foreach (var (id, busy) in playingAudios)
            if (busy.TryPeek(out var oldest) && !oldest.Loop && !oldest.IsPlaying)
                Recycle2CacheAudios(id, busy.Dequeue());
    }

    private static AudioType TypeOf(ZTableAudio.Entry row) => row.Type == 0 ? AudioType.Music : AudioType.Sound;

    private void StopAudios(Func<int, bool> which)
    {
        foreach (int id in playingAudios.Keys.Where(which).ToList()) StopAudio(id);
    }

    private AudioSource? GetReadyPlayAudio(int id, AudioType type)
    {
        if (!cacheAudios.TryGetValue(id, out var idle))
        {
            D.warn("not found cache AudioId:" + id);
            if (type == AudioType.Music) loadingMusicId = id;
            return null;
        }

        var busy = playingAudios.TryGetValue(id, out var playing) ? playing : playingAudios[id] = [];
        if (!idle.TryDequeue(out var source))
        {
            // The oldest playing source of the row is used again.
            if (type == AudioType.Music || audioDatas[id].Overrun == 1 || !busy.TryDequeue(out source)) return null;
        }
        busy.Enqueue(source);
        return source;
    }

    private void Recycle2CacheAudios(int id, AudioSource source)
    {
        if (cacheAudios.TryGetValue(id, out var idle)) idle.Enqueue(source);
        else D.error("Recycle to cache audios error! name==" + id);
    }
}
