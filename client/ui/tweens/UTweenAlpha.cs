/*
 * Collects the graphics and sprites below an object once, then writes one alpha to all that are
 * not filtered out. Play applies the start value at once, even if a delay follows. When a single
 * run ends, onFinished sets the end value before it calls handlers added later.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fades all canvas elements and sprites of an object.</summary>
public class UTweenAlpha : UTweener
{
    public float from = 1, to = 1;
    public CanvasGraphic[]? m_graphics;
    public SpriteRenderer[]? m_sprites;
    private float m_alpha;

    /// <summary>The names of canvas elements that are not faded.</summary>
    public List<string>? filterNames;

    public float GetAlpha() => m_alpha;

    public virtual void SetAlpha(float alpha)
    {
        m_alpha = alpha;
        // Without a filter list every graphic is faded. Sprites are not filtered.
        foreach (var graphic in m_graphics ?? [])
            if (graphic != null && filterNames?.Contains(graphic.Name) != true) graphic.Color = graphic.Color.WithAlpha(alpha);
        foreach (var sprite in m_sprites ?? [])
            if (sprite != null) sprite.Color = sprite.Color.WithAlpha(alpha);
    }

    public override void Play()
    {
        ResetToBeginning();
        Play(false);
    }

    public override void ResetToBeginning() => SetAlpha(from);
    public override void ResetToEnd() => SetAlpha(to);

    protected override void OnCreated()
    {
        // The arrays are filled before the base call, which may already start the tween and set
        // the alpha.
        if (m_graphics is not { Length: > 0 }) m_graphics = [.. GetComponentsInChildren<CanvasGraphic>()];
        if (m_sprites is not { Length: > 0 }) m_sprites = [.. GetComponentsInChildren<SpriteRenderer>()];
        base.OnCreated();
        onFinished = ResetToEnd + onFinished;
    }

    protected override void OnUpdate(float percent) => SetAlpha(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));
}
