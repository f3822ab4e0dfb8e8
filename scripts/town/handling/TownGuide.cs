using System;
using System.Collections;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;
using PointerEvent = Cinderhold.Touches.PointerEvent;

/// <summary>
/// Moves the camera to what the player should tap next and points at it, until he touches the map or a few seconds have passed.
/// </summary>
public sealed class TownGuide : IDisposable
{
    public const string Template = "UI/Common/Component/UI_Guide_Effect_Skin";

    private const int Depth = 20;
    private const float Seconds = 6;

    // In pixels of the interface.
    private const float RingRadius = 130;

    private readonly TownCamera _camera;
    private readonly TimerHandle _timer = new();
    private Routine? _waiting;
    private Action? _takeAway, _advice;
    private bool _isRingPressed;

    public TownGuide(TownCamera camera)
    {
        _camera = camera;
        TouchManager.instance.onPress += OnPress;
    }

    /// <summary>Points at a plot, or at the bubble above it if it has goods to collect.</summary>
    public void PointAt(TownPlot plot)
    {
        Begin(plot.Middle);
        _advice = () =>
        {
            if (plot is BuildingPlot { IsRipe: true, Bubble: { } bubble }) bubble.Collect();
            else TownState.Current!.Hand.Use(plot);
        };
        _waiting = RoutineProvider.Instance.StartRoutine(PointOnceShown(plot));
    }

    /// <summary>Opens the menu of a building or a ruin. It is brighter than all around it, so nothing has to point at it.</summary>
    public void OpenMenu(TownPlot plot)
    {
        Begin(plot.Middle);
        _waiting = RoutineProvider.Instance.StartRoutine(SelectOnceShown(plot));
    }

    /// <summary>Points at the marker of the next area.</summary>
    public void PointAt(NextAreaView area)
    {
        Begin(area.GuidePlace.Position);
        _advice = AreaWindow.Show;
        var effect = ResourceFacade.instance.LoadTemplate(Template, false)!;
        CommonUtil.AddFollowComponent(effect, area.GuidePlace, HUDRoot.mainCityUIScaleRoot).ForceUpdate();
        _takeAway = () => ResourceFacade.instance.Unload(effect);
    }

    /// <summary>
    /// Does what the banner advised if the player tapped within the ring, whatever else is there. Returns false if he tapped elsewhere.
    /// </summary>
    public bool TakeTap()
    {
        if (!_isRingPressed) return false;
        _isRingPressed = false;
        _advice!();
        return true;
    }

    public void Stop()
    {
        _timer.Cancel();
        if (_waiting != null) RoutineProvider.Instance.StopRoutine(_waiting);
        _takeAway?.Invoke();
        _waiting = null;
        _takeAway = null;
    }

    public void Dispose()
    {
        Stop();
        TouchManager.instance.onPress -= OnPress;
    }

    private void Begin(Vector3 place)
    {
        Stop();
        _camera.FlyTo(place);
        Timers.Start(Stop, Seconds, 1, 0, _timer);
    }

    private void OnPress(PointerEvent pointer)
    {
        _isRingPressed = _takeAway != null && IsRingUnder(pointer.position);
        Stop();
    }

    private static bool IsRingUnder(Vector2 screen)
    {
        if (SceneObject.Find("UI_Guide_Effect_Skin(Clone)") is not { Transform: var ring }) return false;
        var camera = UIManager.instance!.uiCamera;
        var middle = camera.WorldToScreen(ring.Position);
        var edge = camera.WorldToScreen(ring.TransformPoint(new Vector3(RingRadius, 0, 0)));
        return Vector2.Distance(screen, middle.XY()) < Vector3.Distance(edge, middle);
    }

    private static IEnumerator SelectOnceShown(TownPlot plot)
    {
        while (plot.Entity == null) yield return null;
        TownState.Current!.Hand.Select(plot);
    }

    // A plot gets its entity only when the camera comes near for the first time.
    private IEnumerator PointOnceShown(TownPlot plot)
    {
        while (plot.Entity == null) yield return null;
        if (plot is BuildingPlot { IsRipe: true, Bubble: { sceneObject: not null } bubble })
        {
            bubble.AddGuide(new Vector3(0, 80, 0), Depth, Template);
            _takeAway = bubble.RemoveGuide;
            yield break;
        }

        var offset = Vector3.Lerp(plot.LocalMiddle, plot.LocalRoof, 0.4f);
        var guide = new MapEntityGuideEffectVO { offset = offset, depth = Depth, isInCityEntity = true };
        plot.Entity.RefreshComponent(MapEntityComponentType.COMMON_ENTITY_GUIDE, guide);
        _takeAway = () => plot.Entity?.RecycleComponent(MapEntityComponentType.COMMON_ENTITY_GUIDE, false);
    }
}
