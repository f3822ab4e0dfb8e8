using Cinderhold;

/// <summary>Sounds that the client asks for by name.</summary>
public static class AudioUtils
{
    private const string CityMusic = "music_town";

    /// <param name="loop">As music, until another piece begins.</param>
    public static void PlayAudio(object[] names, bool loop)
    {
        foreach (string name in names)
            if (loop) AudioFacade.PlayLong(name);
            else AudioFacade.PlayOnce(name);
    }

    public static void PlayCityBgM() => AudioFacade.PlayLong(CityMusic);
}
