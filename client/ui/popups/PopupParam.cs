using System.Collections.Generic;

namespace Cinderhold;

/// <summary>What callers may pass along with a popup, beside what its actions are told.</summary>
public static class PopupParamKey
{
    /// <summary>The transform that a transition moves instead of the popup's root.</summary>
    public const uint CUSTOM_ANIMATION_TARGET = 100;
}

/// <summary>What the stack knows of a popup from its adding to its end.</summary>
public class PopupParam
{
    /// <summary>Null once it has left the stack.</summary>
    public IPopupView? popupView;
    public uint popupMode;
    public Dictionary<uint, object?>? externalActionParamMap;
    /// <summary>0 until it is shown.</summary>
    public int popDepth;
    /// <summary>The order in which popups were shown.</summary>
    public int popZ;
    public PopupQueueMode popQueueMode;
    public bool isHiding;
    public ILimitUpdator? delayOpenHandle, delayCloseHandle;
    public Dictionary<uint, object?>? internalActionParamMap;
    public string panelName = "";

    /// <summary>What the caller passed for an action.</summary>
    public object? GetExternalParam(uint key) => externalActionParamMap?.GetValueOrDefault(key);
    public void SetExternalParam(uint key, object? value) => (externalActionParamMap ??= [])[key] = value;

    /// <summary>What an action keeps here for itself.</summary>
    public object? GetInternalParam(uint key) => internalActionParamMap?.GetValueOrDefault(key);
    public void SetInternalParamMap(uint key, object? value) => (internalActionParamMap ??= [])[key] = value;
}
