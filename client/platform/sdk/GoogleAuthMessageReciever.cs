using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Receives the message that the Google account was signed out, and calls the first callback that waits for it.</summary>
public class GoogleAuthMessageReciever : Component
{
    private Action? _signOutCallback;

    public void SignOut(Action callback) => _signOutCallback ??= callback;

    public void OnRecieveSignOutCallback()
    {
        var callback = _signOutCallback;
        _signOutCallback = null;
        callback?.Invoke();
    }

    private void OnObjectDestroyed() => _signOutCallback = null;
}
