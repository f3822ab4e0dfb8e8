using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Pools the unused audio sources.</summary>
public class AudioSourceFactory
{
    private static AudioSourceFactory? _instance;

    private readonly Queue<AudioSourceData> _cacheAudioSourceList = new(100);

    public static AudioSourceFactory instance => _instance ??= new AudioSourceFactory();

    public static void ResetStatic() => _instance = null;

    /// <param name="parent">The parent of a new source. A source that is used again keeps its parent.</param>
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
