using Cinderhold.Engine;

namespace game.FrameAnim;

/// <summary>Shows one other picture on a sprite for some time.</summary>
public class SingleFrameAnimation : FrameAnimation
{
    public Sprite? frame;

    protected override void Do()
    {
        if (spriteRenderer != null) spriteRenderer.Sprite = frame;
    }
}
