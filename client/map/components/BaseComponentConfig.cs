using Cinderhold;

namespace ZAD.Framework.Map;

/// <summary>The configuration of a city object's component: its view, and the condition under which it is shown.</summary>
public abstract class BaseComponentConfig
{
    public string? viewPath;
    public bool refreshOnAppear, defaultCondition;
    public EntityComponentView? view;

    public byte compType { get; set; }

    /// <summary>Returns whether the component must be shown.</summary>
    public abstract bool IsCompleted();

    public abstract void Recycle();

    /// <summary>Called when the configuration is added to a city object.</summary>
    public abstract void Reset(InnerCityNodeBaseVO host);
}
