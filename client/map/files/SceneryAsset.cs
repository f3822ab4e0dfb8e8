namespace Framework.MapEditorRuntime;

/// <summary>What the asset ids in this game's map files stand for.</summary>
public enum SceneryAsset
{
    // Each of these is a record of its own, and has a template of its name.
    Peak = 1,
    Crag,
    Lake,

    // These stand in groups.
    Fir = 101,
    DeadTree,
    ColdPit,
}
