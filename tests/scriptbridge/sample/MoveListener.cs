using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

/// <summary>Subscribes to the event bus and to the engine, and never unsubscribes.</summary>
public static class MoveListener
{
    public static void Listen(List<string> heard)
    {
        ZEventManager.Listen<AddMoveOrTime>(_ => heard.Add("script"));
        Screen.Resized += () => heard.Add("resized");
    }
}
