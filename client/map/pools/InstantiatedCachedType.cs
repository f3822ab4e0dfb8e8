namespace ZAD.Framework;

/// <summary>How an instance of a template is handled when it is recycled.</summary>
public enum InstantiatedCachedType
{
    /// <summary>The instance is hidden and kept for the next request.</summary>
    Always,

    /// <summary>The instance is destroyed. The template is unloaded together with its last instance.</summary>
    Never,

    /// <summary>The instance is kept for the next request. Until then, it stays visible at its place.</summary>
    Time,
}
