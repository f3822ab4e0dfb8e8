using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The area that can be won next: its dotted border, its guards, and the marker with their level.</summary>
public sealed class NextAreaView
{
    // The marker's picture has 100 pixels per unit, and its middle is this many pixels above its lower tip.
    private const float PixelsPerUnit = 100, MarkerMiddle = 60, MarkerReach = 90;

    private readonly SceneObject _view;
    private readonly Transform _marker;

    public NextAreaView(Transform root, int area, int level)
    {
        Area = area;
        _view = MapProps.Put("City/NextArea", root, AreaSet.Place(area));
        _marker = _view.Transform.Find("marker")!;
        _marker.GetComponent<UnlockCityLevelSign>()!.level = level.ToString();
        GuidePlace = _marker.Find("guide-place")!;
    }

    public int Area { get; }

    /// <summary>Where a guide points: high enough on the marker that the arrow does not cover the level.</summary>
    public Transform GuidePlace { get; }

    /// <summary>Scales the marker so that it keeps its size on the screen.</summary>
    public void FitMarker(float unitsPerPixel) => _marker.LocalScale = new Vector3(unitsPerPixel * PixelsPerUnit);

    public bool IsMarkerUnder(Vector2 screen)
    {
        var middle = MapView.Camera.WorldToScreen(_marker.TransformPoint(new Vector3(0, MarkerMiddle / PixelsPerUnit, 0)));
        var edge = MapView.Camera.WorldToScreen(_marker.TransformPoint(new Vector3(MarkerReach, MarkerMiddle, 0) / PixelsPerUnit));
        return Vector2.Distance(screen, middle.XY()) < Vector2.Distance(edge.XY(), middle.XY());
    }

    public void SetShown(bool isShown) => _view.SetActive(isShown);

    public void Rise(float delay) => MapProps.Rise(_view, delay);

    /// <summary>
    /// Plays the end of a won area: the guards fall before the fire in the fog reaches them, and the view is removed after the given
    /// time.
    /// </summary>
    public void Fall(float seconds)
    {
        _view.Name = "FallenArea";
        _marker.SceneObject.SetActive(false);
        var parts = _view.Transform.Children;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i].GetComponent<SpriteRenderer>() is { } picture) picture.TweenAlpha(0, seconds / 2);
            else parts[i].TweenScale(0f, 0.25f).WithEase(Ease.InBack).WithDelay(0.05f * i);
        Tweens.Call(seconds, () => MapProps.Remove(_view)).WithLink(_view);
    }
}
