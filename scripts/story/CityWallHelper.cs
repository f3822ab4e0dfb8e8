using Cinderhold;
using Cinderhold.Engine;

/// <summary>The town's gate, as the client's timelines ask for it.</summary>
public static class CityWallHelper
{
    /// <summary>The notification that the gate has opened.</summary>
    public const string Opened = "CityGateOpened";

    /// <summary>Null while the town's land is not shown.</summary>
    public static Transform? Gate => SceneObject.Find("WallGate(Clone)")?.Transform;

    /// <param name="state">1 opens the gate, 0 shuts it.</param>
    public static void CityWallDoorChange(int state)
    {
        bool opens = state == 1;
        if (Gate is not { } gate || gate.Find("open")!.SceneObject.ActiveSelf == opens) return;
        gate.Find("open")!.SceneObject.SetActive(opens);
        gate.Find("picture")!.SceneObject.SetActive(!opens);
        AudioFacade.PlayOnce("town_work");
        if (opens) ApplicationFacade.instance.SendNotification(Opened);
    }
}
