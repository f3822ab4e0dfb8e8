namespace Cinderhold;

/// <summary>Whether a spawner shows itself when it makes a piece.</summary>
public enum CreatorType
{
    Default = 0,
    Special = 1,
}
