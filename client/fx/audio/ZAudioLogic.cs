/*
 * Turns events of the battle and the settings into calls of ZAudioManager. registerEvents runs
 * Init first, which maps resource names to row ids and preloads the sounds, and then adds the
 * listeners that rely on that map. Requests to pause the music are kept per reason, and together
 * they decide whether music may play.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using GameEvents;
using ZSettingEvents;

namespace Cinderhold;

/// <summary>Plays the sounds and music for the events of a battle.</summary>
public class ZAudioLogic : ZLogicBase
{
    /// <summary>The reasons to pause the music. Music plays while no reason forbids it.</summary>
    public enum WhereSwitchMusic
    {
        game = 0,
        ad = 1,
        room_finish = 2,
    }

    private readonly Dictionary<string, int> audioNameToId = [];
    /// <summary>
    /// The value is true when the reason allows music, the reverse of the pause argument. A reason
    /// that was never reported has no entry and blocks nothing.
    /// </summary>
    private readonly Dictionary<WhereSwitchMusic, bool> whereSwitchMusic = [];
    private ZLocalizationManager? _texts;
    private bool _isPlayingMatchMusic;

    public void Init()
    {
        // TryAdd keeps the first row when two rows share a resource name, where Add would throw.
        foreach (var row in ZTableManager.Instance.GetAudio.entries) audioNameToId.TryAdd(row.Resource, row.Id);
        ZAudioManager.Instance.PreloadAllAudio();
        _texts = ZLocalizationManager.Instance;
        _texts.LanguangeChangeEvent += OnLanguageChange;
    }

    public void PlayOrStopSound(string name, bool isPlay = true, float volume = 1, Action? callback = null, bool loop = false)
    {
        if (!audioNameToId.TryGetValue(name, out int id)) D.warn("Audio named " + name + " is not in audio table");
        else if (isPlay) ZAudioManager.Instance.PlayAudio(id, volume, callback, loop);
        else ZAudioManager.Instance.StopAudio(id);
    }

    public void PlayMatchMusic()
    {
        // Set before anything else, so that challenge music that finishes loading later finds the
        // battle under way and stays silent.
        _isPlayingMatchMusic = true;
        // This empties the playing queues before the pause is lifted, since lifting it would start
        // the old music again.
        ZAudioManager.Instance.StopAudios();
        // The end of the previous battle has paused the music.
        PauseOrResumeMusic(false, WhereSwitchMusic.game);
        // PlayAudio accepts only registered rows, so the preload comes first. If the row has no
        // source yet, the request is remembered and the music starts once it is loaded.
        ZAudioManager.Instance.PreloadDefaultMusic(WhereAudioPlay.Game);
        PlayOrStopSound("music_match");
    }

    public void PlayChallengeMusic()
    {
        const string music = "music_challenge";
        ZAudioManager.Instance.StopAudios();
        if (!audioNameToId.TryGetValue(music, out int id)) return;
        ZAudioManager.Instance.PreloadHomeMusic(id, () =>
        {
            // Loading can take a while, and a battle may have begun by now. Sounds may also have
            // started, hence the second StopAudios below.
            if (_isPlayingMatchMusic) return;
            ZAudioManager.Instance.StopAudios();
            PlayOrStopSound(music);
        });
    }

    public void PauseOrResumeMusic(bool pause, WhereSwitchMusic where)
    {
        // Example: game and ad both pause, then the ad ends. The entry of game is still false, so
        // the music stays paused. isMusicPaused receives only these reasons; the player's setting
        // joins in the last call, so neither overwrites the other.
        whereSwitchMusic[where] = !pause;
        bool can = CanPlayMusic();
        var player = ZAudioManager.Instance;
        player.isMusicPaused = !can;
        player.PauseAndUnPauseAudios(!(can && player.isPlayMusic));
    }

    /// <summary>
    /// All is true for an empty dictionary, so music is allowed until a first reason is reported.
    /// </summary>
    public bool CanPlayMusic() => whereSwitchMusic.Values.All(allowed => allowed);

    public void OnLanguageChange(string language) => ZAudioManager.Instance.PreloadAudioWhenLanguageChange();

    protected override void registerEvents()
    {
        Init();
        var events = GetEventComp();
        events.Listen<SoundEnabled>(changed => ZAudioManager.Instance.isPlaySound = changed.enabled);
        events.Listen<MusicEnabled>(changed => ZAudioManager.Instance.MusicSetting(changed.enabled));
        events.Listen<PlayChallengeMusic>(_ => PlayChallengeMusic());
        events.Listen<EraseStartGame>(_ => PlayMatchMusic());
        events.Listen<EraseIncreaseMove>(_ => PauseOrResumeMusic(false, WhereSwitchMusic.game)); // the player goes on with a lost battle
        events.Listen<PlaySound>(sound => PlayOrStopSound(sound.audioName, true, sound.volum, sound.callback, sound.loop));
        events.Listen<StopSound>(sound => PlayOrStopSound(sound.audioName, false));
        events.Listen<PauseMusic>(music =>
        {
            (bool pause, var where) = (music.pause, music.where);
            PauseOrResumeMusic(pause, where);
            // Only a pause for the game itself ends the match music. After an ad the battle goes
            // on, and the flag must survive.
            if (pause && where == WhereSwitchMusic.game) _isPlayingMatchMusic = false;
        });
    }

    protected void OnObjectDestroyed()
    {
        // The event would otherwise keep this object alive and go on calling it. The field is null
        // if Init never ran.
        if (_texts is not null) _texts.LanguangeChangeEvent -= OnLanguageChange;
    }
}
