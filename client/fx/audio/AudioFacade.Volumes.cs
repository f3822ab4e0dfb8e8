using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

public partial class AudioFacade
{
    public static bool GetSoundEnabled() => _instance?._soundEnabled ?? true;

    public static bool GetMusicEnabled() => _instance?._musicEnabled ?? true;

    public static float GetSoundVolume() => _instance?._soundVolume ?? 1;

    public static float GetMusicVolume() => _instance?._musicVolume ?? 1;

    /// <summary>Returns the volume of the long sound with this name, or 0 if there is none.</summary>
    public static float GetAudioVolume(string? name) => _instance?.Long(name)?.volume ?? 0;

    /// <param name="save">Stores the value in the player's settings.</param>
    public static void SetSoundEnabled(bool value, bool save = true)
    {
        if (_instance is not { } facade || facade._soundEnabled == value) return;
        facade._soundEnabled = value;
        facade.Switch(GameAudioType.Sound, value, save ? SOUND_SWITCH_KEY : null);
    }

    /// <inheritdoc cref="SetSoundEnabled"/>
    public static void SetMusicEnabled(bool value, bool save = true)
    {
        if (_instance is not { } facade || facade._musicEnabled == value) return;
        facade._musicEnabled = value;
        facade.Switch(GameAudioType.Music, value, save ? MUSIC_SWITCH_KEY : null);
    }

    /// <inheritdoc cref="SetSoundEnabled"/>
    public static void SetSoundVolume(float volume, bool save = true)
    {
        if (_instance is not { } facade || facade._soundVolume == volume) return;
        facade._soundVolume = volume;
        facade.Level(GameAudioType.Sound, volume, save ? SOUND_VOLUME_KEY : null);
    }

    /// <inheritdoc cref="SetSoundEnabled"/>
    public static void SetMusicVolume(float volume, bool save = true)
    {
        if (_instance is not { } facade || facade._musicVolume == volume) return;
        facade._musicVolume = volume;
        facade.Level(GameAudioType.Music, volume, save ? MUSIC_VOLUME_KEY : null);
    }

    /// <summary>Sets the volume of all playing sounds of this name.</summary>
    public static void SetAudioVolume(string? name, float volume)
    {
        if (_instance is not { } facade) return;
        foreach (var data in facade._activeAudioMap.Values.Where(data => data.path == name && data.source != null))
            data.source.Volume = Math.Clamp(volume, 0, 1) * (data.audioType == GameAudioType.Sound ? facade._soundVolume : facade._musicVolume);
    }

    /// <summary>Multiplies the volume of all playing sounds. Repeated calls add up.</summary>
    public static void SetActionVolume(float factor)
    {
        if (_instance is not { } facade) return;
        foreach (var data in facade._activeAudioMap.Values.Where(data => data.source != null)) data.source.Volume = data.volume *= factor;
    }

    private void Switch(GameAudioType type, bool on, string? key)
    {
        if (key != null)
        {
            StoredSettings.Set(key, on ? 1 : 0);
            StoredSettings.Save();
        }
        foreach (var data in Active(type)) data.source.Mute = !on;
    }

    private void Level(GameAudioType type, float volume, string? key)
    {
        if (key != null) StoredSettings.Set(key, volume);
        foreach (var data in Active(type)) data.source.Volume = data.volume = volume;
    }

    private IEnumerable<AudioSourceData> Active(GameAudioType type) =>
        _activeAudioMap.Values.Where(data => data.audioType == type && data.source != null);
}
