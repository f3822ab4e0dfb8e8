using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// An interface without objects, for tools and developers: a component's OnDebugGui calls these in every frame, and each
/// call draws over the picture. Places count from the upper left corner, with y downwards. A control is given its value
/// and returns it as edited. Whoever uses the groups of <see cref="GuiLayout"/> does so inside <see cref="Run"/>.
/// </summary>
public static partial class Gui
{
    [Flags]
    private enum Pass { Measure = 0, Input = 1, Paint = 2 }

    private static readonly GuiSkin _defaultSkin = new();
    private static readonly List<GuiControl> _controls = [];
    private static readonly List<Rect> _covered = [];
    private static List<Rect> _overlays = [], _lastOverlays = [];
    private static Pass _pass = Pass.Input | Pass.Paint;
    private static Vector2? _pressedAt;
    private static bool _isInputUsed;

    static Gui() => GameLoop.OverlayStarting += BeginFrame;

    public static GuiSkin Skin { get; private set; } = _defaultSkin;

    /// <summary>Pixels of the screen for a unit of the interface.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The screen in units of the interface.</summary>
    public static Vector2 Size => new Vector2(Screen.Width, Screen.Height) / Scale;

    /// <summary>While false, controls are pale and take no input.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Multiplies the colors of all that is drawn.</summary>
    public static Color Tint { get; set; } = Color.White;

    /// <summary>Where the pointer is.</summary>
    public static Vector2 Pointer => PointerInPixels / Scale;

    /// <summary>All controls of the last frame, in drawing order.</summary>
    public static IReadOnlyList<GuiControl> Controls => _controls;

    /// <summary>The content of the control that the pointer was on in the last frame.</summary>
    public static GuiContent? Hovered { get; private set; }

    /// <summary>True if the pointer is on a control or a box of the last frame: what lies behind must not take the touch.</summary>
    public static bool IsUnderPointer => AnyContains(_covered, PointerInPixels);

    internal static bool IsMeasuring => _pass == Pass.Measure;
    internal static bool IsRunning { get; private set; }

    private static Vector2 PointerInPixels => new(Input.PointerPosition.X, Screen.Height - Input.PointerPosition.Y);
    private static bool IsPainting => _pass.HasFlag(Pass.Paint);
    private static bool TakesInput => _pass.HasFlag(Pass.Input) && Enabled && !_isInputUsed;
    private static bool IsPressBeginning => Input.TouchCount > 0 && Input.Touches[0].Phase == TouchPhase.Began;
    private static bool IsPressEnding => Input.TouchCount > 0 && Input.Touches[0].IsOver;

    /// <summary>
    /// Calls <paramref name="show"/> to measure and then to paint; in a frame with input, to measure and to take the input before
    /// that. So a click is seen in its own frame, and a control reports it once.
    /// </summary>
    public static void Run(Action show, GuiSkin? skin = null, float scale = 1)
    {
        (Skin, Scale, IsRunning) = (skin ?? _defaultSkin, scale, true);
        try
        {
            if (Input.TouchCount > 0 || Input.Wheel != 0 || Input.KeysPressed.Count > 0 || Input.TypedText != "")
            {
                RunPass(Pass.Measure, show);
                RunPass(Pass.Input, show);
            }
            RunPass(Pass.Measure, show);
            RunPass(Pass.Paint, show);
        }
        finally
        {
            (Skin, Scale, IsRunning) = (_defaultSkin, 1, false);
            BeginPass(Pass.Input | Pass.Paint);
        }
    }

    /// <summary>True once for a key that went down, in the pass that takes the input.</summary>
    public static bool WasPressed(Key key) => _pass.HasFlag(Pass.Input) && Enabled && Input.WasPressed(key);

    /// <summary>What is shown inside lies over all other controls, is not clipped, and takes the input in its place.</summary>
    public static GuiScope Overlay(Rect place)
    {
        if (IsPainting) _overlays.Add(ToPixels(place));
        GuiPainter.BeginOverlay();
        return new GuiScope(GuiPainter.EndOverlay);
    }

    /// <summary>Forgets the last frame, and which field has the focus.</summary>
    internal static void Reset()
    {
        _controls.Clear();
        _covered.Clear();
        _overlays.Clear();
        _focus = NoField;
    }

    internal static Rect ToPixels(Rect place) => Rect.FromSides(
        MathF.Round(place.X * Scale), MathF.Round(place.Y * Scale), MathF.Round(place.XMax * Scale), MathF.Round(place.YMax * Scale));

    private static void RunPass(Pass pass, Action show)
    {
        BeginPass(pass);
        show();
    }

    private static void BeginPass(Pass pass)
    {
        (_pass, Enabled, Tint, _fieldCount) = (pass, true, Color.White, 0);
        GuiPainter.Unclip();
        GuiLayout.BeginPass();
    }

    private static void BeginFrame()
    {
        Hovered = null;
        foreach (var control in _controls)
            if (control.IsEnabled && control.Place.Contains(PointerInPixels) && control.View.Contains(PointerInPixels))
                Hovered = control.Content;
        _controls.Clear();
        _covered.Clear();
        (_lastOverlays, _overlays) = (_overlays, _lastOverlays);
        _overlays.Clear();
        _isInputUsed = false;
        if (Input.TouchCount == 0) _pressedAt = null;
        else if (IsPressBeginning) _pressedAt = PointerInPixels;
        BeginPass(Pass.Input | Pass.Paint);
        BeginFrameOfFields();
    }

    private static bool Reaches(Vector2 pixel, Rect place) =>
        ToPixels(place).Contains(pixel) && GuiPainter.Clip.Contains(pixel)
            && (GuiPainter.IsInOverlay || !AnyContains(_lastOverlays, pixel));

    private static bool IsHovered(Rect place) => Enabled && Reaches(PointerInPixels, place);

    private static bool IsHeld(Rect place) => TakesInput && _pressedAt is { } pixel && Reaches(pixel, place);

    // A click changes what is shown, so the places that were measured no longer hold for the controls after it.
    private static bool IsClicked(Rect place) => IsPressEnding && IsHeld(place) && IsHovered(place) && (_isInputUsed = true);

    private static void Record(GuiControlKind kind, Rect place, GuiContent content, bool isOn = false)
    {
        _controls.Add(new GuiControl(kind, content, ToPixels(place), GuiPainter.Clip, isOn, Enabled));
        if (kind != GuiControlKind.Label) Cover(place);
    }

    private static void Cover(Rect place) => _covered.Add(GuiPainter.Clipped(ToPixels(place)));

    private static bool AnyContains(List<Rect> places, Vector2 pixel)
    {
        foreach (var place in places)
            if (place.Contains(pixel))
                return true;
        return false;
    }
}
