namespace Cinderhold;

/// <summary>A restriction on the buildings that can be built on a plot of the city.</summary>
public class PlotLimit
{
    public PoltLimitType limitType;
    public string? value;
}
