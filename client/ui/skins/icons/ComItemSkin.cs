/*
 * Shows an item whose icon can come from several atlases and whose count appears in one of two
 * labels. The constructor records the icon's height before any sprite changes it, and SetIcon
 * scales each later sprite to that size. SetCount and setXCount share ShowCount, so the last one
 * called decides which label is visible.
 */
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An item's icon in the frame of a quality, with a count.</summary>
public class ComItemSkin : BaseScriptView
{
    private static readonly string[] QUERY_ATLAS_NAMES =
    [
        AtlasNameConst.COMMON2, AtlasNameConst.ICON01, AtlasNameConst.ICON02, AtlasNameConst.ICON03, AtlasNameConst.ICON04,
        AtlasNameConst.SOLDIER, AtlasNameConst.TECHNOLOGY, AtlasNameConst.TECHNOLOGY2,
    ];

    public readonly SpriteWidget? quality, iconSprite, bg;
    public readonly Label? innerLabel, countLabel, xLabel;

    private readonly int _size;
    private MultipleAtlasSpriteWrapper? _icon;

    public ComItemSkin(SceneObject viewObj) : base(viewObj)
    {
        quality = viewObj.Part<SpriteWidget>("quality", 0);
        innerLabel = viewObj.Part<Label>("innerLabel", 1);
        countLabel = viewObj.Part<Label>("countLabel", 2);
        xLabel = viewObj.Part<Label>("xLabel", 3);
        iconSprite = viewObj.Part<SpriteWidget>("iconSprite", 4);
        bg = viewObj.Part<SpriteWidget>("bg", 6);
        if (iconSprite != null) (_icon, _size) = (new MultipleAtlasSpriteWrapper(iconSprite, QUERY_ATLAS_NAMES), iconSprite.height);
    }

    public void SetInnerText(string text) => innerLabel.Show(text);
    public void SetCount(int count) => ShowCount(countLabel, xLabel, "", count);
    public void setXCount(int count) => ShowCount(xLabel, countLabel, "X ", count);

    public void SetQuality(string? spriteName)
    {
        // Null keeps the current frame.
        if (spriteName != null) quality!.spriteName = spriteName;
    }

    /// <summary>Fits the icon into a square of the template's original height and keeps the icon's aspect ratio.</summary>
    public void SetIcon(string? icon)
    {
        // An empty or unknown name leaves the previous icon in place.
        if (_icon == null || string.IsNullOrEmpty(icon) || !_icon.CanDisplaySprite(icon)) return;
        _icon.spriteName = icon;
        (_icon.type, _icon.keepAspectRatio) = (SpriteType.Stretched, AspectRatioLock.Free);
        // The ratio lock is off while the sprite takes its own size, since that size decides which
        // side leads.
        _icon.MakePixelPerfect();
        // The lock is set before the side. With a size of 90, a 60 by 120 sprite becomes 45 by 90,
        // and a square one takes the other branch.
        if (_icon.width < _icon.height) (_icon.keepAspectRatio, _icon.height) = (AspectRatioLock.HeightLeads, _size);
        else (_icon.keepAspectRatio, _icon.width) = (AspectRatioLock.WidthLeads, _size);
    }

    public override void Dispose()
    {
        _icon?.Dispose();
        _icon = null;
        base.Dispose();
    }

    private static void ShowCount(Label? shown, Label? hidden, string prefix, int count)
    {
        shown.Show(prefix + count.ToString(CultureInfo.InvariantCulture));
        // An earlier call may have hidden this label.
        shown.SetActive(true);
        hidden.SetActive(false);
    }
}
