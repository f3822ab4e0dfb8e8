using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The state of the opening's scene in front of the gate. The town is visible but cannot be used.</summary>
public sealed class GateState() : GameState(StateKind.Gate, "music_challenge")
{
    private GateScene? _scene;

    public override void Enter(GameState? previous)
    {
        TownState.OpenMap();
        HUDRoot.mainCityUIScaleRoot!.SetActive(false);
        if (ResourceFacade.instance.LoadTemplate("Story/GateScene", false) is { } root) _scene = Own(new GateScene(root));
    }

    /// <summary>Plays a timeline. Returns false if the scene does not have it.</summary>
    public bool Play(string timeline, Action over) => _scene != null && _scene.Play(timeline, over);

    /// <summary>Stops the timeline without calling its callback.</summary>
    public void Stop() => _scene?.Stop();
}
