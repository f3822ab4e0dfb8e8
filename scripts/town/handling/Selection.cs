using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Game.Map.City;

/// <summary>The selected plot: it hops and glows, has the ring of its menu around it, and is drawn above its neighbors.</summary>
public sealed class Selection : IDisposable, IPopupMenuData
{
    public const string RingTemplate = "CityBuilding/Parts/MenuRing";

    /// <summary>The sorting order of a selected plot. Level signs have 10 and 11.</summary>
    public const int InFront = 12;

    // The radius of the ring's picture is 1.85 units.
    private const float DrawnRadius = 1.85f, LeastRadius = 190, RadiusPerTile = 0.009f, RingSeconds = 0.18f;

    private readonly DefaultBuildingEntity _entity;
    private readonly SortingGroup _group;
    private readonly Listener _listener;
    private SceneObject _ring = null!;

    /// <param name="close">Called when the menu was closed, or the plot no longer exists.</param>
    public Selection(TownPlot plot, Action close)
    {
        Plot = plot;
        Close = close;
        Radius = MathF.Max(LeastRadius, plot.Size * RadiusPerTile / MapView.UnitsPerPixel);
        _entity = plot.Entity!;
        _entity.Select();
        plot.Land.addOutLine = true;
        _group = _entity.gameObject.AddComponent<SortingGroup>();
        _group.SortingOrder = InFront;
        InstantiatedObjectManager.instance.Get(RingTemplate, ring => ShowRing(ring!));
        PopupMenuFacade.instance!.ShowMenu(this, _ring.Transform);
        _listener = new Listener(TownPlots.Changed, _ => ShowAnew());
        AudioFacade.PlayOnce("audio_sound_button_normal");
        Toggled?.Invoke(true);
    }

    /// <summary>Raised with true when a menu has opened, and with false when it has closed.</summary>
    public static event Action<bool>? Toggled;

    public int menuType => PlotMenu.Type;
    public TownPlot Plot { get; }
    public Action Close { get; }

    /// <summary>The ring's radius in pixels of the interface.</summary>
    public float Radius { get; }

    public void Dispose()
    {
        _listener.Stop();
        PopupMenuFacade.instance!.HideMenu(true);
        Tweens.Kill(_ring.Transform);
        InstantiatedObjectManager.instance.Recycle(_ring);
        _group.DestroyNow();
        _entity.DeSelect();
        Plot.Land.addOutLine = false;
        Toggled?.Invoke(false);
    }

    private void ShowRing(SceneObject ring)
    {
        _ring = ring;
        var place = ring.Transform;
        place.SetParent(_entity.transform, false);
        place.LocalPosition = Vector3.Lerp(Plot.LocalMiddle, Plot.LocalRoof, Plot.Height > 0 ? 0.4f : 0);
        place.Rotation = MapPicture.Upright;
        float scale = Radius * MapView.UnitsPerPixel / DrawnRadius;
        place.LocalScale = new Vector3(scale * 0.8f);
        place.TweenScale(scale, RingSeconds).WithEase(Ease.OutBack);
    }

    // Rebuilds the menu, because finished work or new goods may have changed the price and the possible actions.
    private void ShowAnew()
    {
        if (Plot.Land.disposed)
        {
            Close();
            return;
        }
        PopupMenuFacade.instance!.HideMenu(true);
        PopupMenuFacade.instance.ShowMenu(this, _ring.Transform);
    }
}
