namespace Cinderhold;

/// <summary>What the scripts tell the camera and the buildings about the player's own city.</summary>
public static class SelfCityDataBrdige
{
    /// <summary>The camera shows the inside of the player's city.</summary>
    public static bool isInCity { get; set; }

    /// <summary>The area that the player opened last.</summary>
    public static InnermapMeta? lastUnlockArea { get; set; }

    /// <summary>The id of the area whose turn it is; null before the first and after the last.</summary>
    public static string? DesignateNextUnLockMetaID =>
        lastUnlockArea == null ? null : InnermapMeta.array.Find(static area => area.order == lastUnlockArea!.order + 1)?.id;

    public static void ResetStatic() => (isInCity, lastUnlockArea) = (false, null);
}
