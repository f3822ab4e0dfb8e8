using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The clips that the facade's sources play.</summary>
internal static class AudioClips
{
    private const string Folder = "Audios/";

    public static AudioClip? Load(string name) => BuiltInAssets.Load<AudioClip>(Folder + name);

    public static void LoadAsync(string name, Action<AudioClip?> then) => then(Load(name));

    public static void Release(AudioClip? clip)
    {
    }
}
