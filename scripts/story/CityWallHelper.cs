using Cinderhold;
using Cinderhold.Engine;

/// <summary>Opens and shuts the gate in the opening's scene. The client's timelines call this class.</summary>
public static class CityWallHelper
{
    /// <summary>The notification that is sent when the gate has opened.</summary>
    public const string Opened = "CityGateOpened";

    /// <param name="state">1 opens the gate, 0 shuts it.</param>
    public static void CityWallDoorChange(int state)
    {
        bool opens = state == 1;
        if (SceneObject.Find("town/WallGate")?.Transform is not { } gate || gate.Find("open")!.SceneObject.ActiveSelf == opens) return;
        gate.Find("open")!.SceneObject.SetActive(opens);
        gate.Find("picture")!.SceneObject.SetActive(!opens);
        AudioFacade.PlayOnce("town_work");
        if (opens) ApplicationFacade.instance.SendNotification(Opened);
    }
}
