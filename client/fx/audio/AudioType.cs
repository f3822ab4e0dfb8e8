namespace Cinderhold;

/// <summary>What a row of the match-3 audio table is.</summary>
public enum AudioType
{
    None = -1,
    Music = 0,
    Sound = 1,
}
