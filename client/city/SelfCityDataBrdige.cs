namespace Cinderhold;

/// <summary>Data about the player's own city, which the scripts set for the camera and the buildings.</summary>
public static class SelfCityDataBrdige
{
    /// <summary>Whether the camera shows the inside of the player's city.</summary>
    public static bool isInCity { get; set; }

    /// <summary>The area that the player has unlocked last.</summary>
    public static InnermapMeta? lastUnlockArea { get; set; }

    /// <summary>The ID of the area that can be unlocked next; null before the first and after the last area.</summary>
    public static string? DesignateNextUnLockMetaID =>
        lastUnlockArea == null ? null : InnermapMeta.array.Find(static area => area.order == lastUnlockArea!.order + 1)?.id;

    public static void ResetStatic() => (isInCity, lastUnlockArea) = (false, null);
}
