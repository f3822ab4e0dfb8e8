namespace Cinderhold;

/// <summary>Whether a greater value of an attribute is a gain or a loss.</summary>
public enum PropertySignType
{
    None = 0,
    Add = 1,
    Sub = 2,
}
