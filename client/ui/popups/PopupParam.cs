using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Keys of parameters that do not belong to an action.</summary>
public static class PopupParamKey
{
    /// <summary>The transform that a transition moves instead of the popup's root.</summary>
    public const uint CUSTOM_ANIMATION_TARGET = 100;
}

/// <summary>The stack's data about a popup, from when it is added until it has closed.</summary>
public class PopupParam
{
    /// <summary>Null once the popup has left the stack.</summary>
    public IPopupView? popupView;
    public uint popupMode;
    public Dictionary<uint, object?>? externalActionParamMap;
    /// <summary>The depth of the popup; 0 until the popup opens.</summary>
    public int popDepth;
    /// <summary>Records the order in which the popups were opened: the latest has the lowest value. No object is moved to this z.</summary>
    public int popZ;
    public PopupQueueMode popQueueMode;
    public bool isHiding;
    public ILimitUpdator? delayOpenHandle, delayCloseHandle;
    public Dictionary<uint, object?>? internalActionParamMap;
    public string panelName = "";

    /// <summary>Returns the parameter that the caller passed for an action.</summary>
    public object? GetExternalParam(uint key) => externalActionParamMap?.GetValueOrDefault(key);
    public void SetExternalParam(uint key, object? value) => (externalActionParamMap ??= [])[key] = value;

    /// <summary>Returns the value that an action has stored for this popup.</summary>
    public object? GetInternalParam(uint key) => internalActionParamMap?.GetValueOrDefault(key);
    public void SetInternalParamMap(uint key, object? value) => (internalActionParamMap ??= [])[key] = value;
}
