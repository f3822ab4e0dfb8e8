namespace Cinderhold;

/// <summary>The kind of an asset, which determines the extension of its bundle.</summary>
public enum ResourceType
{
    Template = 0,
    Material = 1,
    Shader = 2,
    Texture = 3,
    TextAsset = 4,
    AudioClip = 5,
    SpriteAtlas = 6,
    Other = 7,
}
