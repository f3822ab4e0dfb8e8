namespace Cinderhold;

/// <summary>The kind of a row in the match-3 audio table.</summary>
public enum AudioType
{
    None = -1,
    Music = 0,
    Sound = 1,
}
