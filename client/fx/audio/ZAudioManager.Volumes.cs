/*
 * Applies the switches, pauses and volumes to the music in playingAudios. Music is heard only
 * while isPlayMusic is true and isMusicPaused is false, so each method that changes one of them
 * also takes the other into account. Sounds that are playing are left alone; PlayAudio reads their
 * switch and volume at the next start.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// Enables, pauses and adjusts the sounds and music.
public partial class ZAudioManager
{
    public void SoundSetting(bool on) => isPlaySound = on;

    public void MusicSetting(bool on)
    {
        isPlayMusic = on;
        // Switching music on during an ad gives !true || true, so it stays paused until the ad's
        // reason is gone.
        PauseAndUnPauseAudios(!on || isMusicPaused);
    }

    public void MusicPause(bool paused)
    {
        isMusicPaused = paused;
        PauseAndUnPauseAudios(!isPlayMusic || paused);
    }

    /// <summary>Pauses or resumes the music. Music that was requested during the pause starts when the music is resumed.</summary>
    public void PauseAndUnPauseAudios(bool isPause)
    {
        foreach (var source in BusyMusic().SelectMany(busy => busy))
        {
            if (isPause)
            {
                source.Pause();
                continue;
            }
            source.Unpause();
            // PlayAudio queues music during a pause without starting it. Such a source has nothing
            // to resume and needs Play.
            if (!source.IsPlaying) source.Play();
        }
    }

    /// <summary>Changes the volume of music at once, and that of sounds from the next sound on.</summary>
    public void AddOrSubAudiosVolume(AudioType type, float volume)
    {
        if (type == AudioType.Sound) soundVolume = volume;
        else if (type == AudioType.Music)
        {
            musicVolume = volume;
            SettingMusicAudioVolume(volume);
        }
    }

    public void SettingMusicAudioVolume(float volume)
    {
        foreach (var source in BusyMusic().SelectMany(busy => busy)) source.Volume = volume;
    }

    public void FadeOutAudioVolume(float seconds)
    {
        if (!isPlayMusic || isMusicPaused) return;
        foreach (var busy in BusyMusic())
            if (busy.TryPeek(out var oldest) && oldest.IsPlaying)
                StartRoutine(FadeOut(oldest, seconds));
    }

    private static IEnumerator FadeOut(AudioSource source, float seconds)
    {
        float from = source.Volume;
        while (source != null && source.Volume > 0)
        {
            // The step is a share of the starting volume, so the fade is linear. From 0.8 over 2
            // seconds, a frame of 0.1 seconds takes off 0.04, which reaches zero after 20 frames.
            source.Volume -= from * Time.DeltaTime / seconds;
            yield return null;
        }
        // The source may have been destroyed while the routine waited for the next frame.
        if (source == null) yield break;
        source.Stop();
        // The source remains in its playing queue, where a later resume can start it again, so it
        // needs its old volume back.
        source.Volume = from;
    }

    private IEnumerable<Queue<AudioSource>> BusyMusic() =>
        playingAudios.Where(row => GetAudioType(row.Key) != AudioType.Sound).Select(row => row.Value);
}
