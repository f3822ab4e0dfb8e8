using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The sprites that a script may give a tree in place of its own.</summary>
public class TreeSpriteReplace : Component
{
    public Sprite?[] sprites = [];
}
