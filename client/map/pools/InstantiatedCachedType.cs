namespace ZAD.Framework;

/// <summary>What becomes of a template's instance that is given back.</summary>
public enum InstantiatedCachedType
{
    /// <summary>It is hidden and kept for the next request.</summary>
    Always,

    /// <summary>It is destroyed, and the template is unloaded with its last instance.</summary>
    Never,

    /// <summary>It is kept for the next request, and stays where and as it is until then.</summary>
    Time,
}
