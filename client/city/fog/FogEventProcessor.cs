namespace Cinderhold;

/// <summary>Shows and hides the fog of one area.</summary>
public partial class FogEventProcessor
{
    /// <summary>A bit for each area that was won.</summary>
    public static ulong unlockAreaFlag;

    public static void ResetStatic() => unlockAreaFlag = 0;
}
