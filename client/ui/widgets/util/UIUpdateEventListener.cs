using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Raises an event in every frame while its object is active.</summary>
public class UIUpdateEventListener : Component
{
    private Action? _updateDelegate;

    public event Action updateEvent { add => _updateDelegate += value; remove => _updateDelegate -= value; }

    /// <summary>Returns the listener of an object and adds it if there is none.</summary>
    public static UIUpdateEventListener Get(SceneObject of) => of.GetComponent<UIUpdateEventListener>() ?? of.AddComponent<UIUpdateEventListener>();

    private void OnFrame() => _updateDelegate?.Invoke();
    private void OnObjectDestroyed() => _updateDelegate = null;
}
