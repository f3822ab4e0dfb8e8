using System;
using Cinderhold;
using ZAD.Framework.Map;

/// <summary>A component of a plot: its view, and when that is shown.</summary>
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

    // A part belongs to one plot for good, and holds nothing that would have to be given back.
    public override void Reset(InnerCityNodeBaseVO host)
    {
    }

    public override void Recycle()
    {
    }
}
