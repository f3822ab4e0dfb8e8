/*
 * Draws a group of trees with one template instance, whose sprite renderers are collected once in
 * the constructor. OnReinitialize assigns the group's members to them by index, and the other
 * callbacks pass on to the template's own component.
 */
using Cinderhold;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;
using ZAD.Framework.Map;

/// <summary>
/// A group of trees on the map. When the entity is reused for another group, it keeps its template and only moves the trees.
/// </summary>
public sealed class WoodEntity : MapEntity
{
    private readonly MapWorld2DComponent _wood;
    private readonly SpriteRenderer[] _trees;
    private readonly Sprite?[] _sprites;

    public WoodEntity()
    {
        _wood = ResourceFacade.instance.LoadTemplate("WorldMap/Wood", false)!.GetComponent<MapWorld2DComponent>()!;
        _wood.Transform.SetParent(transform, false);
        _trees = _wood.GetComponentsInChildren<SpriteRenderer>().ToArray();
        _sprites = _wood.GetComponent<TreeSpriteReplace>()!.sprites;
    }

    public override void OnReinitialize(MapDisplayData display)
    {
        var members = ((World2DElemData)display.context!).children;
        // Trees beyond the member count are hidden, and members beyond the tree count are not
        // drawn.
        for (int i = 0; i < _trees.Length; i++)
        {
            var tree = _trees[i];
            tree.SceneObject.SetActive(i < members.Count);
            if (i >= members.Count) continue;
            tree.Transform.LocalPosition = WorldMap.PlaceOf(members[i].pos);
            // The sprite index is the distance from Fir, so Fir + 2 takes sprite 2; an id outside
            // the array takes sprite 0.
            int kind = members[i].assetId - (int)SceneryAsset.Fir;
            tree.Sprite = _sprites[kind >= 0 && kind < _sprites.Length ? kind : 0];
        }
        _wood.OnReinitialize();
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        // With scales 10 and 20, distance 15 passes on 0.5. The last level has no next scale, so
        // its span is 1.
        float from = CameraRunTime.GetCameraScale(lod), to = lod < WorldMap.LastLevel ? CameraRunTime.GetCameraScale(lod + 1) : from + 1;
        _wood.OnUpdateCameraDistance(distance, lod, (distance - from) / (to - from));
    }

    public override void OnRecycle() => _wood.OnRecycle();
}
