namespace Cinderhold;

/// <summary>How a spawner makes its pieces: with or without an animation of its own.</summary>
public enum CreatorType
{
    Default = 0,
    Special = 1,
}
