using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Loads the clips of sounds and shares them. Each playing sound references its clip; a clip is unloaded one minute after its last
/// use.
/// </summary>
internal static class AudioClips
{
    private const string Folder = "Audios/";
    private const float SecondsKept = 60;

    public static AudioClip? Load(string name)
    {
        if (Cached(name) is { } known) return known;
        return Keep(name, ResourceFacade.instance.LoadObject(Folder + name, ResourceType.Other, "", false));
    }

    /// <summary>
    /// Loads a clip and passes it to the callback. If the clip is already loaded, the callback runs before this method returns.
    /// </summary>
    public static void LoadAsync(string name, Action<AudioClip?> then)
    {
        if (Cached(name) is { } known) then(known);
        else ResourceFacade.instance.LoadObjectAsync(Folder + name, typeof(AudioClip), "", false).callback = request => then(Keep(name, request.asset));
    }

    public static void Release(AudioClip? clip)
    {
        if (clip != null) RefCacheFacade.instance.ReleaseCache(clip);
    }

    private static AudioClip? Cached(string name) => RefCacheFacade.instance.RetrieveCache(EngineObjectType.Aduio, name) as AudioClip;

    private static AudioClip? Keep(string name, EngineObject? loaded)
    {
        if (loaded is not AudioClip clip) return null;
        RefCacheFacade.instance.SaveCache(clip, name, SecondsKept, ResourceFacade.instance.Unload);
        return clip;
    }
}
