namespace Framework.MapEditorRuntime;

/// <summary>The asset IDs in the map files of this game.</summary>
public enum SceneryAsset
{
    // Mountains and lakes. Each has a record of its own and a template of the same name.
    Peak = 1,
    Crag,
    Lake,

    // Trees and stones, which are placed in groups.
    Fir = 101,
    DeadTree,
    ColdPit,
}
