using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The base of the widgets above a plot's picture. They become a little smaller as the camera moves away, so that they do not cover
/// the town.
/// </summary>
public abstract class OverheadView(TownPlot plot) : PlotView(plot)
{
    protected const float FullSizeUpTo = 2.6f;

    private const float Smallest = 0.7f;

    public override Transform? GetViewRoot() => HUDRoot.mainCityUIScaleRoot!.Transform;

    public override void OnLoadComplete()
    {
        AddFollowTarget(_lodEntity!.gameObject.Transform, "roof");
        MapView.ScaleChanged += Resize;
        Resize();
    }

    public override void ResetFollowTarget() => uiFollowTarget!.LocalPosition = Plot.LocalRoof;

    public override void BeforeViewDispose() => MapView.ScaleChanged -= Resize;

    protected virtual void Resize() => sceneObject!.Transform.LocalScale = new Vector3(Math.Clamp(FullSizeUpTo / MapView.Scale, Smallest, 1));
}
