using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Gives access to the phone's Java side: the running activity, and classes by their full names.</summary>
public static class Java
{
    private static readonly Dictionary<string, Func<JavaObject>> _classes = new()
    {
        ["com.android.android.NativeCenter"] = static () => new DesktopNativeCenter(),
        ["com.brindle.android.util.GoogleServiceUtils"] = static () => new DesktopGoogleServices(),
        ["com.android.keyboard.AndroidKeyboard"] = static () => new DesktopKeyboard(),
        ["com.korvane.bastide.photo.PhotoUtil"] = static () => new DesktopPhotos(),
    };

    /// <summary>The activity with the platform's SDK; null when there is none.</summary>
    public static JavaObject? CurrentActivity { get; set; } = new DesktopActivity();

    /// <summary>Sets the replacement for a Java class, for example for a phone's keyboard in a test.</summary>
    public static void Define(string name, Func<JavaObject> open) => _classes[name] = open;

    /// <summary>Returns a handle for the static members of a class.</summary>
    public static JavaObject Class(string name) =>
        _classes.TryGetValue(name, out var open) ? open() : throw new JavaException($"there is no class {name}");
}
