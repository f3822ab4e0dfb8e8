/*
 * Controls one music source that is assigned from outside, without going through ZAudioManager.
 * PlayMusic takes the old track off by way of StopMusic before it starts the new one, and the
 * music methods do nothing while musicPlayer is null.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays the music and sounds of one object, independently of the game's other sounds.</summary>
public class AudioSourcePlayerScript : Component
{
    public AudioSource? musicPlayer;
    private readonly Queue<AudioSource> audioSourceQueue = [];
    private readonly Dictionary<string, HashSet<AudioSource>> playingAudioSourceDic = [];
    private readonly List<AudioSource> allAudioSource = [];

    public void Init()
    {
    }

    public void PlayMusic(AudioClip? clip, float volume, bool isloop = true)
    {
        // A request for the clip that is already playing is ignored, so the track goes on instead
        // of jumping back to its start. The same clip on a stopped player is started again.
        if (clip == null || musicPlayer == null || musicPlayer.Clip == clip && musicPlayer.IsPlaying) return;
        StopMusic();
        musicPlayer.Loop = isloop;
        musicPlayer.Volume = volume;
        musicPlayer.Clip = clip;
        musicPlayer.Play();
    }

    public void StopMusic()
    {
        if (musicPlayer == null) return;
        musicPlayer.Stop();
        musicPlayer.Clip = null;
    }

    public void StopSound(string name)
    {
    }

    public void SetMusicVolume(float volume)
    {
        if (musicPlayer != null) musicPlayer.Volume = volume;
    }

    public void SetSoundVolume(float volume)
    {
        foreach (var source in allAudioSource) source.Volume = volume;
    }

    public void putIn(AudioSource source)
    {
        // A source enters the queue once, even when it is put in repeatedly.
        if (!audioSourceQueue.Contains(source)) audioSourceQueue.Enqueue(source);
    }
}
