/*
 * Once per interval, picks a random clip and plays it at the stored volume if sound is enabled.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays the sounds of zombies from time to time.</summary>
public class WallSurroundZombieAudioPlayer : Component
{
    public AudioClip?[] clips = [];

    /// <summary>The interval in seconds.</summary>
    public float playInterval = 15;

    private AudioSource? _source;
    private double _nextPlayTime;

    private void OnCreated() => _source = GetComponent<AudioSource>();

    private void OnLateFrame()
    {
        if (clips.Length == 0 || _source == null || Time.Now <= _nextPlayTime) return;
        // The next time is set before the clip is checked, so an empty entry or disabled sound
        // uses up the whole interval.
        _nextPlayTime = Time.Now + playInterval;
        var clip = clips[EngineRandom.Range(0, clips.Length)];
        if (clip != null && AudioFacade.GetSoundEnabled()) _source.PlayOneShot(clip, StoredSettings.GetFloat(AudioFacade.SOUND_VOLUME_KEY, 1));
    }
}
