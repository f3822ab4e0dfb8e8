/*
 * Registers table rows in audioDatas and fills cacheAudios with the sources that PlayAudio takes.
 * A row is registered at once, but its sources come from an asynchronous load in MakeSource, so a
 * registered row can be without a queue for a while. Music requested in that time is noted in
 * loadingMusicId, and checkPlayLoadMusic starts it when SetAudioClip has queued the source.
 * UnLoadAudio and RelaseAllAudios remove rows together with their sources.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// Creates the sources of a table row before the sound is needed.
public partial class ZAudioManager
{
    private const string kDefaultSuffix = "en";

    public string GetAudioPath(string resource) => "Sound/" + resource;

    /// <summary>Returns the language of the clip of a row.</summary>
    public string GetSuffix(int id) => GetAudioIsLocalization(id) ? ZLocalizationManager.Instance.CurrentLang.ToLowerInvariant() : kDefaultSuffix;

    public void PreloadAllAudio()
    {
        // Shared rows match in each of the three calls, but PreloadAudio skips a row that is
        // already registered, so they get their sources once.
        PreloadAudio(WhereAudioPlay.Commom);
        PreloadAudio(WhereAudioPlay.Lobby);
        PreloadAudio(WhereAudioPlay.Game);
    }

    /// <summary>Loads the sounds of a part of the game and those that all parts share, but no music.</summary>
    public void PreloadAudio(WhereAudioPlay scene)
    {
        foreach (var row in ZTableManager.Instance.GetAudio.entries)
            if ((row.Scenes == 0 || row.Scenes == (int)scene) && TypeOf(row) == AudioType.Sound)
                PreloadAudio(row.Id);
    }

    public void PreloadAudio(int id)
    {
        if (PreloadAudioData(id)) return;
        // MaxCount is the number of sources and thus of simultaneous plays: a row with 3 can be
        // heard three times at once before a playing source has to be used again.
        for (int i = audioDatas[id].MaxCount; i > 0; i--) MakeSource(id, null);
    }

    public void PreloadDefaultMusic(WhereAudioPlay scene)
    {
        // Only the first music row of the scene in table order is loaded; without one, nothing
        // happens.
        if (ZTableManager.Instance.GetAudio.entries.FirstOrDefault(row => row.Scenes == (int)scene && TypeOf(row) == AudioType.Music) is { } music)
            PreloadAudio(music.Id);
    }

    public void PreloadHomeMusic(int id, Action? callback)
    {
        // The callback runs at once for a row that is already registered, otherwise after its
        // source is queued. It is not called when the prefab or clip is missing. One source is
        // enough, because a music row never plays twice at once.
        if (PreloadAudioData(id)) callback?.Invoke();
        else MakeSource(id, callback, tellsOfFailure: true);
    }

    /// <summary>Registers a row. Returns false when its sources are still missing.</summary>
    public virtual bool PreloadAudioData(int id)
    {
        if (audioDatas.ContainsKey(id)) return true;
        if (ZTableManager.Instance.GetAudioByID(id) is not { } row)
        {
            D.warn("Preload audio error! Sound data not find. id==" + id);
            // An unknown id counts as done, so that callers do not go on to make sources for a row
            // that does not exist.
            return true;
        }
        audioDatas[id] = row;
        return false;
    }

    public void PreloadAudioWhenLanguageChange()
    {
        // Idle and playing sources both receive the new clip. If it can't be loaded, they keep the
        // old one.
        foreach (int id in audioDatas.Keys.Where(GetAudioIsLocalization))
            foreach (var sources in (Queue<AudioSource>?[])[cacheAudios.GetValueOrDefault(id), playingAudios.GetValueOrDefault(id)])
                if (sources != null && LoadAudio(id) is { } clip)
                    foreach (var source in sources)
                        source.Clip = clip;
    }

    public void UnLoadAudio(WhereAudioPlay scene)
    {
        // The ids are copied first, because the loop removes entries from the dictionary that the
        // query reads.
        foreach (int id in audioDatas.Keys.Where(id => audioDatas[id].Scenes == (int)scene).ToList())
        {
            // The emptied queues stay in their dictionaries, and SetAudioClip fills them again
            // when the row is preloaded anew.
            foreach (var sources in (Queue<AudioSource>?[])[cacheAudios.GetValueOrDefault(id), playingAudios.GetValueOrDefault(id)])
                while (sources != null && sources.TryDequeue(out var source))
                    source.SceneObject.Destroy();
            audioDatas.Remove(id);
        }
    }

    public void RelaseAllAudios()
    {
        // Stopping comes first, since it needs the queues that are cleared next.
        StopAudios();
        audioDatas.Clear();
        cacheAudios.Clear();
        playingAudios.Clear();
        // Counting down keeps the remaining indices valid even if a destroyed child leaves the
        // list at once.
        for (int i = Transform.ChildCount - 1; i >= 0; i--) Transform.GetChild(i).SceneObject.Destroy();
    }

    private void MakeSource(int id, Action? then, bool tellsOfFailure = false)
    {
        string name = audioDatas[id].Resource;
        ZResourceManager.Instance.CreateAsync<SceneObject>("Prefabs/Audio/BaseAudio", true, made =>
        {
            // Without a prefab or its AudioSource nothing is queued, and the callback is not run.
            if (made?.GetComponent<AudioSource>() is not { } source) return;
            made.Transform.SetParent(Transform, keepWorldPlacement: false);
            if (LoadAudio(id) is { } clip)
            {
                // A clip that reports a failure is only logged here; its source is still queued
                // and the callback still runs.
                if (tellsOfFailure && clip.HasFailed) D.error("can't load audioClip: " + GetAudioPath(name));
                // The source must be in the queue before the callback, which may play this very
                // row.
                SetAudioClip(id, source, clip, name);
                then?.Invoke();
                return;
            }
            // A source without a clip must not reach the cache, because PlayAudio reads the clip's
            // length.
            made.Destroy();
            D.error("can't find audioClip: " + GetAudioPath(name));
            D.error("can't find audioClip: " + name + " in lang: " + ZLocalizationManager.Instance.CurrentLang);
        });
    }

    /// <summary>Loads the clip of a row, which all sources of the row share.</summary>
    private AudioClip? LoadAudio(int id) => ZResourceManager.Instance.CreateSync<AudioClip>(GetAudioPath(audioDatas[id].Resource), false);

    private void SetAudioClip(int id, AudioSource source, AudioClip clip, string name)
    {
        // The existence of the queue is what marks a row as loaded: GetReadyPlayAudio treats a
        // missing one as not ready.
        if (!cacheAudios.TryGetValue(id, out var idle)) cacheAudios[id] = idle = [];
        idle.Enqueue(source);
        source.Clip = clip;
        source.PlayOnAwake = false;
        source.Name = name;
        source.Loop = IsAudioLoop(id);
        // This comes last because it may play the source just queued, which needs its clip by
        // then.
        checkPlayLoadMusic(id);
    }

    /// <summary>Starts the music that was requested before it was loaded, unless other music is playing.</summary>
    private void checkPlayLoadMusic(int id)
    {
        if (id != loadingMusicId) return;
        Log.Info("Audio checkPlayLoadMusic audioId:" + id);
        bool isHeard = playingAudios.Any(row => GetAudioType(row.Key) == AudioType.Music && row.Value.Any(source => source.IsPlaying));
        if (!isHeard) PlayAudio(loadingMusicId);
    }
}
