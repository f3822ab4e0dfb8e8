namespace Cinderhold;

/// <summary>Plays the sounds and the music of the match-3 battles.</summary>
public class ZAudioLogic
{
    /// <summary>A place that may ask for silence.</summary>
    public enum WhereSwitchMusic
    {
        game = 0,
        ad = 1,
        room_finish = 2,
    }
}
