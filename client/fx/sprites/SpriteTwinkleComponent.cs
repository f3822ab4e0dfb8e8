using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fades a sprite to another color and back, without end.</summary>
public class SpriteTwinkleComponent : Component
{
    public SpriteRenderer? render;
    public Color endColor = new(1, 1, 1, 0.05f);

    private void OnFirstFrame()
    {
        if (render != null) render.TweenColor(endColor, 1).WithLoops(-1, LoopKind.Yoyo);
    }
}
