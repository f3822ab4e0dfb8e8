using Cinderhold;

/// <summary>Plays sounds by name. The client calls this class.</summary>
public static class AudioUtils
{
    private const string CityMusic = "music_town";

    /// <param name="loop">Whether to play the sounds as music, until other music begins.</param>
    public static void PlayAudio(object[] names, bool loop)
    {
        foreach (string name in names)
            if (loop) AudioFacade.PlayLong(name);
            else AudioFacade.PlayOnce(name);
    }

    public static void PlayCityBgM() => AudioFacade.PlayLong(CityMusic);
}
