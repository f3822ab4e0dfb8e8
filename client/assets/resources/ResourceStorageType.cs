namespace Cinderhold;

/// <summary>The source of a resource.</summary>
public enum ResourceStorageType
{
    /// <summary>The folders of the project, for developers.</summary>
    Local = 0,
    AssetBundle = 1,
    Web = 2,
    /// <summary>Bundles on a player's device, and otherwise the project's folders.</summary>
    Auto = 3,
    Manual = 4,
}
