/*
 * Maps additional settings onto the label's basic ones and converts older layout fields. OnStart
 * moves mLineWidth and mMultiline into mMaxLineWidth and maxLineCount; UpgradeFrom265 turns the
 * mMax fields into width, height and overflowMethod. OnAnchor later changes the overflow method if
 * anchors fix the size.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The additional settings of this label, and the layout fields of templates in the older format.
public partial class UIStringBuilderNoWrapLabel
{
    [Authored] private bool mShrinkToFit, mMultiline = true;
    [Authored] private int mMaxLineWidth, mMaxLineHeight;
    [Authored] private float mLineWidth;

    public int lineWidth { get => width; set => width = value; }
    public int lineHeight { get => height; set => height = value; }
    /// <summary>
    /// Clears the outline font, so that only one kind of font is set.
    /// </summary>
    public BitmapFont? font { get => bitmapFont; set => (bitmapFont, trueTypeFont) = (value, null); }
    public int defaultFontSize => trueTypeFont == null && bitmapFont != null ? bitmapFont.DrawnSize : fontSize;
    public bool keepCrisp => trueTypeFont != null && keepCrispWhenShrunk == TextCrispness.Always;
    /// <summary>
    /// Ten characters with an Outline effect take 50 quads.
    /// </summary>
    public int quadsPerCharacter =>
        effectStyle switch { LabelEffect.Shadow => 2, LabelEffect.Outline => 5, LabelEffect.FullOutline => 9, _ => 1 };

    /// <summary>The label's font, whether it is a bitmap or an outline font.</summary>
    public EngineObject? ambigiousFont
    {
        get => bitmapFont != null ? bitmapFont : trueTypeFont;
        // A failed cast gives null, so setting one kind of font clears the other, and null clears
        // both.
        set => (bitmapFont, trueTypeFont) = (value as BitmapFont, value as Font);
    }

    /// <summary>Whether the label was changed since its last layout.</summary>
    public bool shouldBeProcessed
    {
        get => IsDue;
        set
        {
            if (value) MarkAsChanged();
            else IsDue = false;
        }
    }

    public bool shrinkToFit
    {
        get => overflowMethod == LabelOverflow.Shrink;
        set
        {
            // Setting false keeps the current overflow method.
            if (value) overflowMethod = LabelOverflow.Shrink;
        }
    }

    public override void UpgradeFrom265()
    {
        // Must come before the overflow method is chosen, where a count of 0 leads to Shrink.
        if (mShrinkToFit) maxLineCount = 0;
        if (mMaxLineWidth != 0) width = mMaxLineWidth;
        // No old width gives Grow. A width of 200 gives Shrink with a line count of 0, and
        // GrowDown with a count of 2.
        overflowMethod = mMaxLineWidth == 0 ? LabelOverflow.Grow : maxLineCount == 0 ? LabelOverflow.Shrink : LabelOverflow.GrowDown;
        if (mMaxLineHeight != 0) height = mMaxLineHeight;
        // Comes after the old height is applied, so that one is raised too: height 20 with a
        // DrawnSize of 32 becomes 32.
        if (bitmapFont != null) (height, fontSize) = (Math.Max(height, bitmapFont.DrawnSize), bitmapFont.DrawnSize);
        mMaxLineWidth = 0;
        mMaxLineHeight = 0;
        mShrinkToFit = false;
        Transform.LocalScale = Vector3.One;
        ResizeCollider();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Only moves the value on; UpgradeFrom265 is what applies mMaxLineWidth to the width.
        if (mLineWidth > 0) mMaxLineWidth = (int)MathF.Round(mLineWidth);
        if (!mMultiline) maxLineCount = 1;
        (mLineWidth, mMultiline) = (0, true);
    }

    protected override void OnAnchor()
    {
        // Anchors on opposite sides determine the size, so the text no longer does.
        var isHeightHeld = TopEdge.target != null && BottomEdge.target != null;
        // GrowDown changes only the height, so top and bottom anchors suffice; Grow changes both
        // directions and needs all four.
        if (overflowMethod == LabelOverflow.GrowDown && isHeightHeld || overflowMethod == LabelOverflow.Grow && HasAllAnchors)
            shrinkToFit = true;
        base.OnAnchor();
    }
}
