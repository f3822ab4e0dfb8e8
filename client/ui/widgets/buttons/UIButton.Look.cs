using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Tessary.UiEx;

// The scale and color animations of the button, its children and the objects that are pressed with it.
public partial class UIButton
{
    private const float pressedScale = 0.95f, normalScale = 1, scaleTweenDuation = 0.05f;

    public bool playAnim = true, playPressScale = true, playPressColor = true;
    public Color normalColor = Color.White;
    public Color pressedColor = new(200 / 255f, 200 / 255f, 200 / 255f);
    public Color disabledColor = new(200 / 255f, 200 / 255f, 200 / 255f, 128 / 255f);
    /// <summary>The duration in seconds; 0 changes the colors at once.</summary>
    public float colorTweenDuration = 0.05f;

    [Authored] private List<SceneObject> pressChildren = [];
    private readonly Dictionary<SceneObject, Color> childrenGraphicColor = [];
    private readonly Dictionary<SceneObject, Vector2> childrenPressScale = [];
    private CanvasGraphic? imgGraphics;
    private Vector3 settingScale = Vector3.One;

    public void AddPressChild(SceneObject child) => pressChildren.Add(child);
    public void RemovePressChild(SceneObject child) => pressChildren.Remove(child);
    public void ClearPressChild() => pressChildren.Clear();

    /// <summary>Scales the button and the objects that are pressed with it, relative to their normal size.</summary>
    public void PlayScaleTween(float scale)
    {
        if (!playAnim) return;
        Transform.TweenScale(settingScale * scale, scaleTweenDuation);
        foreach (var (child, rest) in childrenPressScale)
            if (child != null) child.Transform.TweenScale(new Vector3(rest * scale, 0), scaleTweenDuation);
    }

    /// <summary>
    /// Changes the color of the button. Its children are tinted with the color for a press, or get their own colors back.
    /// </summary>
    public void PlayColorTween(Color color)
    {
        if (!playAnim) return;
        if (imgGraphics != null) Fade(imgGraphics, color);
        bool isPressed = color == pressedColor;
        foreach (var (child, own) in childrenGraphicColor)
            if (child != null && child.GetComponent<CanvasGraphic>() is { } graphic) Fade(graphic, isPressed ? (own * pressedColor).WithAlpha(1) : own);
    }

    private void Fade(CanvasGraphic graphic, Color to)
    {
        if (colorTweenDuration == 0) graphic.Color = to;
        else graphic.TweenColor(to, colorTweenDuration);
    }

    private void RememberLook()
    {
        foreach (var child in Transform.Children)
            if (child.GetComponent<CanvasGraphic>() is { } graphic) childrenGraphicColor[child.SceneObject] = graphic.Color;
        foreach (var child in pressChildren)
        {
            if (child == null) continue;
            if (child.GetComponent<CanvasGraphic>() is { } graphic) childrenGraphicColor[child] = graphic.Color;
            childrenPressScale[child] = child.Transform.LocalScale.XY();
        }
    }

    private void ForgetLook()
    {
        childrenGraphicColor.Clear();
        childrenPressScale.Clear();
    }
}
