using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The opening's scene before the gate: the town is seen, but not played.</summary>
public sealed class GateState() : GameState(StateKind.Gate, "music_challenge")
{
    private GateScene? _scene;

    public override void Enter(GameState? previous)
    {
        TownState.OpenMap();
        HUDRoot.mainCityUIScaleRoot!.SetActive(false);
        if (ResourceFacade.instance.LoadTemplate("Story/GateScene", false) is { } root) _scene = Own(new GateScene(root));
    }

    /// <summary>False when the scene has no such timeline.</summary>
    public bool Play(string timeline, Action over) => _scene != null && _scene.Play(timeline, over);

    /// <summary>Ends the timeline without calling back.</summary>
    public void Stop() => _scene?.Stop();
}
