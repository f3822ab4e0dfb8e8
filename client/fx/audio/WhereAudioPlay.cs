namespace Cinderhold;

/// <summary>Where a sound of the match-3 audio table is needed.</summary>
public enum WhereAudioPlay
{
    Commom = 0,
    Lobby = 1,
    Game = 2,
}
