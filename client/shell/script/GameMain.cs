using System;

namespace Cinderhold;

/// <summary>What the scripts do in every frame.</summary>
public static class GameMain
{
    public static Action? OnUpdateEvent;

    public static void ResetStatic() => OnUpdateEvent = null;
}
