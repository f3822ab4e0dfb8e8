using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A switch that is turned on and off by clicks. In a group, only one toggle is on.</summary>
public sealed class Toggle : Component
{
    private static readonly List<Toggle> _all = [];
    private bool _isOn, _isReady;

    /// <summary>The toggle whose change is being handled.</summary>
    public static Toggle? current { get; set; }

    /// <summary>The number of the toggle's group; 0 for none.</summary>
    public int group;
    /// <summary>The widget that is visible while the toggle is on.</summary>
    public Widget? Mark;
    public bool IsOnAtFirst;
    /// <summary>Whether a click can turn off the only active toggle of a group.</summary>
    public bool AllMayBeOff;
    public List<EventDelegate> onChange = [];

    public bool value
    {
        get => _isReady ? _isOn : IsOnAtFirst;
        set
        {
            if (!_isReady) IsOnAtFirst = value;
            else if (group == 0 || value || AllMayBeOff) Set(value, true);
        }
    }

    /// <summary>Finds the toggle of a group that is on.</summary>
    public static Toggle? GetActiveToggle(int group) => _all.Find(toggle => toggle.group == group && toggle._isOn);

    /// <param name="notify">Whether the listeners are called.</param>
    public void Set(bool on, bool notify = true)
    {
        if (!_isReady)
        {
            IsOnAtFirst = on;
            return;
        }
        if (_isOn == on) return;
        _isOn = on;
        if (on && group != 0)
            foreach (var other in _all.ToArray())
                if (other != this && other.group == group) other.Set(false);
        Show();
        if (!notify || current != null) return;
        current = this;
        try
        {
            EventDelegate.Execute(onChange);
        }
        finally
        {
            current = null;
        }
    }

    private void Show()
    {
        if (Mark != null) Mark.alpha = _isOn ? 1 : 0;
    }

    private void OnActivated() => _all.Add(this);
    private void OnDeactivated() => _all.Remove(this);

    private void OnFirstFrame()
    {
        if (_isReady) return;
        _isReady = true;
        // The listeners are also told the initial state.
        _isOn = !IsOnAtFirst;
        Set(IsOnAtFirst);
        Show();
    }

    private void OnClick()
    {
        if (Enabled && SceneObject.ActiveInHierarchy) value = !value;
    }
}
