using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The buttons below a building that is being placed: confirm and cancel. They stay in the free part of the screen, wherever the
/// building is.
/// </summary>
public sealed class PlacingButtons : GameScreen
{
    // In pixels of the interface: how far the buttons reach from their middle, which is below the building's corner, and how far a
    // click may miss them.
    private const float HalfWidth = 168, HalfHeight = 72, Drop = 96, Miss = 44, Margin = 16;

    private readonly Transform _building;

    public PlacingButtons(Transform building, Action confirm, Action cancel)
        : base("UI/Town/PlacingButtons", UIManager.instance!.sceneLayer!)
    {
        _building = building;
        OnClick("confirm", confirm);
        OnClick("cancel", cancel);
        // The camera moves late in the frame as well, but its handler was added earlier.
        RunTimer.Instance!.OnLateUpdate += Follow;
        UntilClosed(() => RunTimer.Instance!.OnLateUpdate -= Follow);
        Follow();
    }

    /// <summary>Whether the place below the building is outside the free part of the screen.</summary>
    public bool AreAway { get; private set; }

    public void Allow(bool mayStand) => Part<SpriteWidget>("confirm").spriteName = mayStand ? "menu-button" : "menu-button-grey";

    /// <summary>Returns whether a point of the screen is on the buttons or so close that a click was probably meant for them.</summary>
    public bool IsNear(Vector2 screen)
    {
        var point = Root.Transform.InverseTransformPoint(UIManager.instance!.uiCamera.ScreenToWorld(new Vector3(screen, 0)));
        return MathF.Abs(point.X) < HalfWidth + Miss && MathF.Abs(point.Y + Drop) < HalfHeight + Miss;
    }

    /// <summary>Moves the buttons to the building now instead of at the end of the frame.</summary>
    public void Follow()
    {
        var root = Root.Transform;
        root.Position = UIManager.instance!.uiCamera.ViewportToWorld(MapView.Camera.WorldToViewport(_building.Position));
        var below = root.LocalPosition;
        float side = UiUtils.screenWidth / 2f - HalfWidth - Margin, top = UiUtils.screenHeight / 2f;
        float x = Math.Clamp(below.X, -side, side);
        float y = Math.Clamp(below.Y, MapFoot.Height + Margin + HalfHeight + Drop - top, top - TownCounters.Height);
        AreAway = x != below.X || y != below.Y;
        root.LocalPosition = new Vector3(MathF.Floor(x), MathF.Floor(y), 0);
    }
}
