using Cinderhold;

namespace ZAD.Framework.Map;

/// <summary>One component of a city object: which view it has, and when that is shown.</summary>
public abstract class BaseComponentConfig
{
    public string? viewPath;
    public bool refreshOnAppear, defaultCondition;
    public EntityComponentView? view;

    public byte compType { get; set; }

    /// <summary>True while the component is to be shown.</summary>
    public abstract bool IsCompleted();

    public abstract void Recycle();

    /// <summary>Called when the configuration is added to a city object.</summary>
    public abstract void Reset(InnerCityNodeBaseVO host);
}
