using System;

namespace Cinderhold;

/// <summary>Holds the frame callback of the scripts.</summary>
public static class GameMain
{
    public static Action? OnUpdateEvent;

    public static void ResetStatic() => OnUpdateEvent = null;
}
