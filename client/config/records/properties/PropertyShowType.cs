namespace Cinderhold;

/// <summary>The format of an attribute's value.</summary>
public enum PropertyShowType
{
    None = 0,
    Number = 1,
    Percent = 2,
    Time = 3,
    SpeedMinute = 4,
    SpeedHour = 5,
    Resource = 6,
    TimeSec = 7,
    ResourcePerHour = 8,
    DesignatePercent = 9,
}
