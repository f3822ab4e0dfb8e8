using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A playing sound with its source. It is also the timer for its own end, so that a pause delays the end.</summary>
public class AudioSourceData : TimerHandle
{
    public static int index;

    public float lastVolume;
    public string path = "";
    public int audioId;
    public GameAudioType audioType;
    public AudioSource source;
    public float volume = 1;
    public bool loop;
    public float delay;
    public bool isCanInterrupt;
    public bool userPaused;
    public bool bufferedPaused;
    public Action? complete;
    public bool isAuto = true;
    public LongAudioStatus longAudioStatus;
    public float nextStatusTime;
    public float createTime;

    // The number of sounds that this source has played. A clip may be loaded after its sound was stopped and the source plays
    // another one.
    internal int turn { get; private set; }

    public AudioSourceData(Transform parent)
    {
        sourceObject = new SceneObject("AudioSource" + index++);
        sourceObject.Transform.SetParent(parent, false);
        source = sourceObject.AddComponent<AudioSource>();
        source.PlayOnAwake = false;
        source.MinDistance = 0;
        source.MaxDistance = 0.5f;
    }

    public SceneObject sourceObject { get; set; }

    public bool isAudioPaused => userPaused || bufferedPaused;

    /// <summary>The length in seconds.</summary>
    public float length => source.Clip is { } clip && clip != null ? clip.Length : 0;

    public static void ResetStatic() => index = 0;

    public void PlaySound(string path, float volume = 1, bool loop = false, float delay = 0)
    {
        SetData(path, volume, loop, delay);
        source.SpatialBlend = 0;
        LoadClipAsync(path);
    }

    public void PlaySound3D(string path, Vector3 position, float volume = 1, bool loop = false, float delay = 0)
    {
        SetData(path, volume, loop, delay);
        sourceObject.Transform.Position = position;
        source.SpatialBlend = 1;
        source.MaxDistance = 0.5f;
        LoadClipAsync(path);
    }

    public void PlayMusic(string path, float volume = 1, bool loop = false, float delay = 0) => PlaySound(path, volume, loop, delay);

    public void SetData(string path, float volume = 1, bool loop = false, float delay = 0)
    {
        this.path = path;
        this.volume = volume;
        this.loop = loop;
        this.delay = delay;
    }

    public void Play()
    {
        if (source == null) return;
        if (source.Clip == null) LoadClipAsync(path);
        else StartSource();
    }

    /// <summary>Plays the loaded clip. Without a clip the sound stays silent and ends after two seconds.</summary>
    public void Play(AudioClip? clip)
    {
        if (source == null) return;
        source.Clip = clip;
        source.Volume = volume;
        source.Loop = loop;
        StartSource();
        if (!loop) AudioFacade.SetRecyleTimer(this);
        if (isAudioPaused) PauseNow();
    }

    public AudioClip? LoadClip(string path) => AudioClips.Load(path);

    public void LoadClipAsync(string path)
    {
        int started = turn;
        AudioClips.LoadAsync(path, clip =>
        {
            if (started == turn) Play(clip);
            else AudioClips.Release(clip);
        });
    }

    public void SetMaxDistance(float distance)
    {
        if (source != null) source.MaxDistance = distance;
    }

    public void Pause()
    {
        if (!isAudioPaused) PauseNow();
    }

    public void UnPause()
    {
        if (isAudioPaused) return;
        IsPaused = false;
        source.Unpause();
    }

    public void SetEnabled(bool value)
    {
        if (!isAudioPaused) source.Mute = value;
    }

    public void ResetPause() => userPaused = bufferedPaused = false;

    /// <summary>Ends the fading of a sound, which would otherwise go on with the next sound of this source.</summary>
    public void RecycleTweenVolume() => source.GetComponent<TweenVolume>()?.DestroyNow();

    /// <summary>Stops the sound and frees the source for the next one.</summary>
    internal void Clear()
    {
        turn++;
        Cancel();
        complete = null;
        createTime = 0;
        if (source == null) return;
        RecycleTweenVolume();
        source.Stop();
        AudioClips.Release(source.Clip);
        source.Clip = null;
        source.Loop = false;
    }

    private void StartSource()
    {
        source.Enabled = true;
        source.PlayDelayed(delay);
    }

    private void PauseNow()
    {
        IsPaused = true;
        source.Pause();
    }
}
