using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves an object on tall screens, so that it keeps to the top.</summary>
public class TopAnchorAdapter : Component
{
    public float hwRatio = 2.18f;

    private void OnFirstFrame()
    {
        float ratio = (float)Screen.Height / Screen.Width;
        if (ratio <= 1.78f) return;
        var manager = UIManager.instance!;
        float height = MathF.Round(MathF.Min(ratio, hwRatio) * 1080);
        Transform.LocalPosition += new System.Numerics.Vector3(0, (height - 1920 - manager.SafeAreaTopOffset - manager.SafeAreaBottomOffset) * 0.5f, 0);
    }
}

/// <summary>Keeps particles, which the interface does not scale, at the size of the design.</summary>
public class ParticleAdapter : Component
{
    public Transform?[] particles = [];
    public float originalHeight = 1920;

    private void OnFirstFrame()
    {
        foreach (var particle in particles)
            if (particle != null) particle.LocalScale *= originalHeight / UIManager.instance!.uiHeight;
    }
}

/// <summary>Moves widgets down from under a notch.</summary>
public class UIWidgetSafeAreaTopAnchorAdapter : Component
{
    public Widget[] uiWidgets = [];

    private void OnFirstFrame() => Adapt();
    public void Execute() => Adapt();

    public void Adapt()
    {
        int notch = UIManager.instance!.SafeAreaTopOffset;
        if (notch < 1) return;
        foreach (var widget in uiWidgets)
        {
            widget.topAnchor.absolute -= widget.pivot == WidgetPivot.Center ? notch * 2 : notch;
            widget.UpdateAnchors();
        }
    }
}

/// <summary>Moves widgets up from the lower edge.</summary>
public class UIWidgetSafeAreaBottomAnchorAdapter : Component
{
    public Widget[] uiWidgets = [];

    private void OnFirstFrame() => Adapt();
    public void Execute() => Adapt();

    public void Adapt()
    {
        int offset = UIManager.instance!.SafeAreaBottomOffset;
        if (offset < 1) return;
        foreach (var widget in uiWidgets)
        {
            widget.bottomAnchor.absolute += widget.pivot == WidgetPivot.Center ? offset * 2 : offset;
            widget.UpdateAnchors();
        }
    }
}
