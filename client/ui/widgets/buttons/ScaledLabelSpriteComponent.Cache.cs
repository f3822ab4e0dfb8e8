using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// The pool of the highlight effects.
public partial class ScaledLabelSpriteComponent
{
    public enum HighlightType
    {
        None = -1,
        WhiteMask = 0,
        Bright = 1,
        TweenColor = 2,
    }

    public const string CLICK_EFFECT = "ClickEffect";
    private const float EffectTime = 0.3f;

    private static readonly Dictionary<string, Queue<SceneObject>> highlightCach = new()
    {
        [nameof(HighlightType.WhiteMask)] = new(),
        [nameof(HighlightType.Bright)] = new(),
        [nameof(HighlightType.TweenColor)] = new(),
        [CLICK_EFFECT] = new(),
    };

    [NotAuthored] public HighlightType highlightType = HighlightType.None;

    /// <summary>Destroys all unused effects.</summary>
    public static void ClearAllCacheObject()
    {
        foreach (var idle in highlightCach.Values)
            while (idle.TryDequeue(out var kept))
                if (kept != null) kept.Destroy();
    }

    public static void RecycleHightlightGO(string kind, SceneObject used)
    {
        var idle = highlightCach[kind];
        // The layer does not exist while the game restarts.
        if (UIContainer.effectLayer != null) used.Transform.SetParent(UIContainer.effectLayer.Transform);
        used.SetActive(false);
        idle.Enqueue(used);
    }

    public SceneObject GetCachedHighlightGO(string kind, int layer)
    {
        if (highlightCach[kind].TryDequeue(out var kept) && kept != null)
        {
            kept.SetActive(true);
            return kept;
        }
        var made = new SceneObject(NameOf(kind)) { Layer = layer };
        if (UIContainer.effectLayer != null) made.Transform.SetParent(UIContainer.effectLayer.Transform, keepWorldPlacement: false);
        if (kind == nameof(HighlightType.WhiteMask))
        {
            var sheet = made.AddComponent<TextureWidget>();
            (sheet.mainTexture, sheet.alpha) = (Texture2D.White, 0.3f);
            return made;
        }
        var sprite = made.AddComponent<SpriteWidget>();
        sprite.effect = SpriteEffect.Highlight;
        if (kind == CLICK_EFFECT) MakeClickEffect(sprite);
        return made;
    }

    private void MakeClickEffect(SpriteWidget sprite)
    {
        if (bgSprite != null) (sprite.atlas, sprite.spriteName) = (bgSprite.atlas, bgSprite.spriteName);
        sprite.AddComponent<ScaledFollowEffect>().origin = bgSprite;
        var scale = sprite.AddComponent<TweenScale>();
        (scale.duration, scale.method) = (EffectTime, WidgetTween.Method.EaseOut);
        var fade = sprite.AddComponent<TweenAlpha>();
        fade.duration = EffectTime;
        fade.method = WidgetTween.Method.EaseOut;
        fade.from = 1;
        fade.to = 0.01f;
    }

    private static string NameOf(string kind) => kind switch
    {
        CLICK_EFFECT => "ButtonClickEffect",
        nameof(HighlightType.WhiteMask) => "HighlightSprite_WhiteMask",
        _ => "HighlightSprite_Bright",
    };
}
