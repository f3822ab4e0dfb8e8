namespace Cinderhold;

/// <summary>Where a resource comes from.</summary>
public enum ResourceStorageType
{
    /// <summary>The project's own folders, for those who develop the game.</summary>
    Local = 0,
    AssetBundle = 1,
    Web = 2,
    /// <summary>Bundles on a device, else the project's folders.</summary>
    Auto = 3,
    Manual = 4,
}
