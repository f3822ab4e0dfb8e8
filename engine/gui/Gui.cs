using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// An immediate-mode interface for tools and developers. A component's OnDebugGui calls these methods in every frame, and each call
/// draws a control over the picture. Positions count from the upper left corner, with y downwards. A control gets its value as an
/// argument and returns the edited value. The groups of <see cref="GuiLayout"/> must be used inside <see cref="Run"/>.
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

    /// <summary>The number of pixels for one unit of the interface.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The size of the screen in units of the interface.</summary>
    public static Vector2 Size => new Vector2(Screen.Width, Screen.Height) / Scale;

    /// <summary>While false, controls are drawn pale and take no input.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>A color that all drawn colors are multiplied by.</summary>
    public static Color Tint { get; set; } = Color.White;

    /// <summary>The position of the pointer.</summary>
    public static Vector2 Pointer => PointerInPixels / Scale;

    /// <summary>All controls of the last frame, in drawing order.</summary>
    public static IReadOnlyList<GuiControl> Controls => _controls;

    /// <summary>The content of the control under the pointer in the last frame.</summary>
    public static GuiContent? Hovered { get; private set; }

    /// <summary>
    /// Whether the pointer is over a control or box of the last frame, which then takes the touch instead of the objects behind.
    /// </summary>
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
        Skin = skin ?? _defaultSkin;
        Scale = scale;
        IsRunning = true;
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
            Skin = _defaultSkin;
            Scale = 1;
            IsRunning = false;
            BeginPass(Pass.Input | Pass.Paint);
        }
    }

    /// <summary>Returns true once for each key press, in the pass that handles input.</summary>
    public static bool WasPressed(Key key) => _pass.HasFlag(Pass.Input) && Enabled && Input.WasPressed(key);

    /// <summary>Controls in the returned scope are drawn over all others, are not clipped, and take the input first.</summary>
    public static GuiScope Overlay(Rect place)
    {
        if (IsPainting) _overlays.Add(ToPixels(place));
        GuiPainter.BeginOverlay();
        return new GuiScope(GuiPainter.EndOverlay);
    }

    /// <summary>Forgets the controls of the last frame and the keyboard focus.</summary>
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
        _pass = pass;
        Enabled = true;
        Tint = Color.White;
        _fieldCount = 0;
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

    // A click changes what is shown, so the measured positions are no longer valid for the controls after it.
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
