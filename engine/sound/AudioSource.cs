using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Plays one clip at a time, and any number of short sounds over it.</summary>
public sealed class AudioSource : Component
{
    // All playing sounds. The voice of the source's own clip is among them, at full volume.
    private readonly List<(Voice Voice, float Volume)> _voices = [];
    private Voice? _voice;

    [Authored] public AudioClip? Clip { get; set; }
    [Authored] public float Volume { get; set; } = 1;
    [Authored] public bool Loop { get; set; }
    [Authored] public bool Mute { get; set; }
    [Authored] public bool PlayOnAwake { get; set; } = true;

    /// <summary>At 0, the sound is equally loud everywhere; at 1, its volume depends on the distance from the listener.</summary>
    [Authored] public float SpatialBlend { get; set; }
    [Authored] public float MinDistance { get; set; } = 1;
    /// <summary>The distance at which the sound has faded to silence.</summary>
    [Authored] public float MaxDistance { get; set; } = 500;

    public bool IsPlaying => _voices.Exists(static each => each.Voice is { IsOver: false, IsPaused: false });

    public void Play() => PlayDelayed(0);

    public void PlayDelayed(float seconds)
    {
        _voice?.Stop();
        _voice = Clip == null || !IsRunning ? null : Start(new Voice(Clip, Loop, seconds), 1);
    }

    /// <summary>Plays a clip once, in addition to other sounds. It cannot be stopped by itself.</summary>
    public void PlayOneShot(AudioClip? clip, float volume = 1)
    {
        if (clip != null && IsRunning) Start(new Voice(clip, loop: false, delay: 0), volume);
    }

    public void Pause() => _voices.ForEach(static each => each.Voice.IsPaused = true);
    public void Unpause() => _voices.ForEach(static each => each.Voice.IsPaused = false);

    public void Stop()
    {
        _voices.ForEach(static each => each.Voice.Stop());
        _voices.Clear();
        _voice = null;
    }

    private protected override void OnActivating()
    {
        if (PlayOnAwake) Play();
    }

    private protected override void OnDeactivating() => Stop();

    private void OnLateFrame()
    {
        if (_voices.Count == 0) return;
        _voices.RemoveAll(static each => each.Voice.IsOver);
        float gain = Gain();
        foreach (var (voice, volume) in _voices) voice.Gain = gain * volume;
        _voice?.Loop = Loop;
    }

    private Voice Start(Voice voice, float volume)
    {
        voice.Gain = Gain() * volume;
        _voices.Add((voice, volume));
        Mixer.Add(voice);
        return voice;
    }

    private float Gain()
    {
        if (Mute) return 0;
        float near = 1;
        if (SpatialBlend > 0 && AudioListener.Current is { } ears)
        {
            float distance = Vector3.Distance(ears.Transform.Position, Transform.Position), fade = MaxDistance - MinDistance;
            near = fade <= 0 ? distance <= MaxDistance ? 1 : 0 : 1 - Math.Clamp((distance - MinDistance) / fade, 0, 1);
        }
        return Math.Clamp(Volume, 0, 1) * (1 + (near - 1) * Math.Clamp(SpatialBlend, 0, 1));
    }
}
