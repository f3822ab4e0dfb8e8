/*
 * Shows a landmark record through a borrowed template, which may arrive after OnReinitialize has
 * returned. Until OnLoaded sets the model, camera updates do nothing.
 */
using Cinderhold.Engine;
using Framework.MapEditorRuntime;
using ZAD.Framework.Map;

/// <summary>A mountain or a lake on the map.</summary>
public sealed class LandmarkEntity : MapEntity
{
    private readonly BorrowedTemplate _template;
    private MapWorld3DComponent? _model;

    public LandmarkEntity() => _template = new BorrowedTemplate(OnLoaded);

    public override void OnReinitialize(MapDisplayData display)
    {
        var record = (World3DElemData)display.context!;
        position = WorldMap.PlaceOf(record.pos);
        scale = record.scale;
        string template = (SceneryAsset)record.assetId switch
        {
            SceneryAsset.Lake => "WorldMap/Lake",
            SceneryAsset.Peak => "WorldMap/Peak",
            _ => "WorldMap/Crag",
        };
        _template.Borrow(template, transform);
    }

    public override void OnUpdateCameraDistance(float distance, int lod) => _model?.OnUpdateCameraDistance(distance, lod, 0);

    public override void OnRecycle()
    {
        _model?.OnRecycle();
        // Cleared so that later camera updates cannot reach an instance that has gone back to the
        // pool.
        _model = null;
        _template.GiveBack();
    }

    private void OnLoaded(SceneObject instance)
    {
        _model = instance.GetComponent<MapWorld3DComponent>()!;
        _model.OnReinitialize();
        // Camera updates before loading were skipped, so the model takes the current scale and
        // level here instead of waiting for the next one.
        _model.OnUpdateCameraDistance(MapView.Scale, MapView.Lod, 0);
    }
}
