using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps the sources that play nothing for the next sound.</summary>
public class AudioSourceFactory
{
    private static AudioSourceFactory? _instance;

    private readonly Queue<AudioSourceData> _cacheAudioSourceList = new(100);

    public static AudioSourceFactory instance => _instance ??= new AudioSourceFactory();

    public static void ResetStatic() => _instance = null;

    /// <param name="parent">Where a new source gets its place. One that is used again stays where it is.</param>
    public AudioSourceData CreateOrRetrive(Transform parent)
    {
        if (!_cacheAudioSourceList.TryDequeue(out var data)) data = new AudioSourceData(parent);
        data.IsPaused = false;
        data.ResetPause();
        return data;
    }

    public void Recyle(AudioSourceData data)
    {
        if (!_cacheAudioSourceList.Contains(data)) _cacheAudioSourceList.Enqueue(data);
    }
}
