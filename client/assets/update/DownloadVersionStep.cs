namespace GameUpdate;

/// <summary>Asks the version service what is new.</summary>
public partial class DownloadVersionStep
{
    /// <summary>Where a newer version of the whole game is to be had; empty when there is none.</summary>
    public static string GetNewInstallUrl() => "";
}
