using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The sprites with which a script can replace the sprite of a tree.</summary>
public class TreeSpriteReplace : Component
{
    public Sprite?[] sprites = [];
}
