namespace Cinderhold;

/// <summary>The part of the game that uses a sound of the match-3 audio table.</summary>
public enum WhereAudioPlay
{
    Commom = 0,
    Lobby = 1,
    Game = 2,
}
