using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows one of several sprites, whichever comes.</summary>
public class RandomSprite : Component
{
    public Sprite?[] sprites = [];
    private SpriteRenderer? _renderer;

    /// <summary>Waits for <see cref="OnStart"/> instead of choosing whenever it is switched on.</summary>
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
