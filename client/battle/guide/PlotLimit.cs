namespace Cinderhold;

/// <summary>What must not be built on a plot of the city.</summary>
public class PlotLimit
{
    public PoltLimitType limitType;
    public string? value;
}
