using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows one of several sprites, chosen at random.</summary>
public class RandomSprite : Component
{
    public Sprite?[] sprites = [];
    private SpriteRenderer? _renderer;

    /// <summary>The sprite is chosen in <see cref="OnStart"/>, not each time the component is activated.</summary>
    public bool randOnStart;

    public void OnStart()
    {
        if (randOnStart) Choose();
    }

    private void OnActivated()
    {
        if (!randOnStart) Choose();
    }

    private void Choose()
    {
        if (_renderer == null) _renderer = GetComponent<SpriteRenderer>();
        if (_renderer != null && sprites.Length > 0) _renderer.Sprite = sprites[EngineRandom.Range(0, sprites.Length)];
    }
}
