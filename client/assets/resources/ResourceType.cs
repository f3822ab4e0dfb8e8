namespace Cinderhold;

/// <summary>What kind of asset is asked for. It tells the ending of the bundle that holds it.</summary>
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
