namespace Cinderhold;

/// <summary>Whether more of an attribute reads as a gain or as a loss.</summary>
public enum PropertySignType
{
    None = 0,
    Add = 1,
    Sub = 2,
}
