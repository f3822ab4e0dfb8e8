using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One or two backgrounds and labels that are grayed out together.</summary>
public class LabelSpriteComponent : Component
{
    private static readonly Color GrayText = new(0.92f, 0.91f, 0.91f), GrayOutline = new(0.25f, 0.25f, 0.25f);

    public SpriteWidget? bgSprite;
    public Label? label;
    public SpriteWidget? bgSprite2;
    public Label? label2;

    private bool originInited;
    private Color originColor, originEffectColor, originColor2, originEffectColor2;
    private string originSpriteName = "";
    /// <summary>The background sprite for the disabled state. If it is empty, the sprite is not changed.</summary>
    [Authored] protected string _bgGraySprite = "";
    private Collider? _collider;

    public string? bgUrl
    {
        get => bgSprite == null ? null : bgSprite.spriteName;
        set => bgSprite!.spriteName = value!;
    }

    public string text { get => label!.text; set => label!.text = value; }

    /// <summary>Whether the component reacts to touches. If not, it is gray.</summary>
    public bool interactive
    {
        get => bgSprite != null && !bgSprite.disabled;
        set
        {
            RememberLook();
            if (label != null) Color(label, value, originColor, originEffectColor);
            if (label2 != null) Color(label2, value, originColor2, originEffectColor2);
            if (bgSprite != null)
            {
                if (!string.IsNullOrEmpty(_bgGraySprite)) bgSprite.spriteName = value ? originSpriteName : _bgGraySprite;
                bgSprite.effect = value ? SpriteEffect.None : SpriteEffect.Gray;
                if (bgSprite2 != null) bgSprite2.effect = bgSprite.effect;
            }
            enableCollider = value;
        }
    }

    public bool enableCollider
    {
        get => OwnCollider is { Enabled: true };
        set
        {
            if (OwnCollider is { } found) found.Enabled = value;
        }
    }

    public bool disableBg
    {
        get => bgSprite != null && bgSprite.disabled;
        set
        {
            if (bgSprite != null) bgSprite.disabled = value;
        }
    }

    /// <summary>Sets a dark text color with a light outline for type 0. Other types do nothing.</summary>
    public void setLabelGray(int type)
    {
        if (type != 0) return;
        label!.color = new Color(0.3f, 0.3f, 0.3f);
        label.effectColor = new Color(0.84f, 0.84f, 0.84f);
    }

    /// <summary>Finds the sprite and the label among the children if the template does not set them.</summary>
    public void SetValue()
    {
        if (bgSprite == null) bgSprite = GetComponentInChildren<SpriteWidget>(includeInactive: true);
        if (label == null) label = GetComponentInChildren<Label>(includeInactive: true);
    }

    private Collider? OwnCollider => _collider != null ? _collider : _collider = GetComponent<Collider>();

    private void RememberLook()
    {
        if (originInited) return;
        originInited = true;
        if (label != null) (originColor, originEffectColor) = (label.color, label.effectColor);
        if (bgSprite != null) originSpriteName = bgSprite.spriteName;
        if (label2 != null) (originColor2, originEffectColor2) = (label2.color, label2.effectColor);
    }

    private static void Color(Label shown, bool interactive, Color own, Color ownEffect)
    {
        shown.color = interactive ? own : GrayText;
        if (shown.effectStyle is LabelEffect.Outline or LabelEffect.FullOutline) shown.effectColor = interactive ? ownEffect : GrayOutline;
    }
}
