using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets the dead be heard now and then.</summary>
public class WallSurroundZombieAudioPlayer : Component
{
    public AudioClip?[] clips = [];

    /// <summary>In seconds.</summary>
    public float playInterval = 15;

    private AudioSource? _source;
    private double _nextPlayTime;

    private void OnCreated() => _source = GetComponent<AudioSource>();

    private void OnLateFrame()
    {
        if (clips.Length == 0 || _source == null || Time.Now <= _nextPlayTime) return;
        _nextPlayTime = Time.Now + playInterval;
        var clip = clips[EngineRandom.Range(0, clips.Length)];
        if (clip != null && AudioFacade.GetSoundEnabled()) _source.PlayOneShot(clip, StoredSettings.GetFloat(AudioFacade.SOUND_VOLUME_KEY, 1));
    }
}
