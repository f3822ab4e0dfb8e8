using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hears when the Google account was signed out, and tells who asked for it first.</summary>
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
