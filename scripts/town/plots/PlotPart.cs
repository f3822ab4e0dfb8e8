using System;
using Cinderhold;
using ZAD.Framework.Map;

/// <summary>A component of a plot on the map: its view, and the condition under which it is shown.</summary>
public sealed class PlotPart : BaseComponentConfig
{
    private readonly Func<bool> _isShown;

    public PlotPart(byte type, string template, EntityComponentView shown, Func<bool> isShown)
    {
        compType = type;
        viewPath = template;
        view = shown;
        refreshOnAppear = true;
        _isShown = isShown;
    }

    public override bool IsCompleted() => _isShown();

    // Nothing needs to be reset, because a part is never reused for another plot.
    public override void Reset(InnerCityNodeBaseVO host)
    {
    }

    public override void Recycle()
    {
    }
}
