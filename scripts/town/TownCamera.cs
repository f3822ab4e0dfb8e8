using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Brings the map's camera into the town and keeps it there.</summary>
public sealed class TownCamera : IDisposable
{
    private const float HomeScale = 2.1f, FlightStep = 0.12f, Middle = CityConst.CityLogicWidth / 2f;

    private Vector3 _allowedAt;

    public TownCamera() => RunTimer.Instance!.OnLateUpdate += KeepInside;

    /// <summary>The tiles that the middle of the screen may rest on.</summary>
    public Rect Allowed { get; set; } = Rect.FromSides(20, 20, 48, 48);

    /// <summary>The camera is still on its way in from the world.</summary>
    public bool IsArriving { get; private set; }

    private static Vector3 Home => TownGrid.ToWorld(Middle - 2, Middle - 2);

    public void JumpHome()
    {
        CameraManager.instance.ChangeCameraScale(HomeScale);
        CameraManager.instance.MoveCameraQuickToPosition(Home);
    }

    public void FlyHome()
    {
        IsArriving = true;
        CameraManager.instance.MoveCameraToPositionWithScale(Home, HomeScale, FlightStep, (_, _) => IsArriving = false);
    }

    /// <summary>Glides to a point of the town. The callback comes also when another flight cuts this one short.</summary>
    public void FlyTo(Vector3 place, Action? arrived = null)
    {
        if (!IsArriving) CameraManager.instance.MoveCameraToPosition(Inside(place), FlightStep, (_, _) => arrived?.Invoke());
        else arrived?.Invoke();
    }

    public void Dispose() => RunTimer.Instance!.OnLateUpdate -= KeepInside;

    // Late in the frame: a drag puts the camera where the finger wants it in every frame anew.
    private void KeepInside()
    {
        var place = CameraManager.instance.GetCameraPosition();
        if (IsArriving || place == _allowedAt) return;
        _allowedAt = Inside(place);
        if (_allowedAt != place) CameraManager.instance.MoveCameraQuickToPosition(_allowedAt);
    }

    private Vector3 Inside(Vector3 place)
    {
        var tile = TownGrid.FromWorld(place);
        if (Allowed.Contains(tile)) return place;
        if (float.IsNaN(tile.X + tile.Y)) return Home;
        return TownGrid.ToWorld(Math.Clamp(tile.X, Allowed.XMin, Allowed.XMax), Math.Clamp(tile.Y, Allowed.YMin, Allowed.YMax));
    }
}
