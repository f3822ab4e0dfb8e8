namespace Cinderhold;

/// <summary>The kinds of objects that have separate caches.</summary>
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
