using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

/// <summary>Listens on the event bus and to the engine, and never stops.</summary>
public static class MoveListener
{
    public static void Listen(List<string> heard)
    {
        ZEventManager.Listen<AddMoveOrTime>(_ => heard.Add("script"));
        Screen.Resized += () => heard.Add("resized");
    }
}
