namespace Cinderhold;

/// <summary>The kinds of objects that are cached apart.</summary>
public enum EngineObjectType
{
    Mesh = 0,
    Texture = 1,
    Materal = 2,
    Config = 3,
    Aduio = 4,
    Other = 5,
    None = 6,
}
