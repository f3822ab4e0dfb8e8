using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// A town on the world map: with its name at small distances, as a small tower at great ones. The player's own town is always shown
/// in full.
/// </summary>
public sealed class WorldTownEntity : MapLodEntity
{
    private const int LevelField = 68, NameMargin = 22;

    private WorldTown _town = null!;

    public WorldTownEntity()
    {
        var near = new WorldPicture(() => IsOwn ? "WorldMap/TownOwn" : "WorldMap/TownOther", Watch);
        var far = new WorldPicture(
            () => IsOwn ? "WorldMap/TownOwn" : WorldMap.IsAlly(_town.Alliance) ? "WorldMap/TownFarAlly" : "WorldMap/TownFar");
        AddPart(WorldMap.FirstLevel, WorldMap.LastNearLevel, near, () => true);
        AddPart(WorldMap.LastNearLevel + 1, WorldMap.LastLevel, far, () => IsOwn);
    }

    /// <summary>The picture of the player's own town at small distances. It knows whether it is on the screen.</summary>
    public static EnterSelfCitySwitch? OwnPicture { get; private set; }

    private bool IsOwn => WorldMap.IsOwn(_town);

    public override void OnReinitialize(MapDisplayData display)
    {
        _town = (WorldTown)display.context!;
        position = WorldMap.PlaceOf(_town.X, _town.Y);
        base.OnReinitialize(display);
    }

    private static void Watch(SceneObject picture)
    {
        if (picture.GetComponentInChildren<EnterSelfCitySwitch>() is not { } seen) return;
        seen.mainCamera = MapView.Camera;
        OwnPicture = seen;
    }

    private void AddPart(int firstLevel, int lastLevel, WorldPicture picture, Func<bool> hasPlate)
    {
        var part = new LodEntity(firstLevel, lastLevel, new Growth(this));
        part.AddComponent(picture);
        part.AddComponent(new WorldSign("UI/World/TownPlate", new Vector3(0, -1, 0), FillPlate, hasPlate));
        AddLod(part);
    }

    private void FillPlate(SceneObject plate)
    {
        var (face, name, level) = (plate.GetComponent<SpriteWidget>()!, Child("name"), Child("level"));
        face.spriteName = IsOwn ? "name-plate-own" : WorldMap.IsAlly(_town.Alliance) ? "name-plate-ally" : "name-plate";
        name.text = WorldMap.NameOf(_town);
        level.text = _town.Level.ToString();
        face.width = (int)name.printedSize.X + LevelField + NameMargin;
        level.Transform.LocalPosition = new Vector3(34 - face.width / 2, 0, 0);

        Label Child(string part) => plate.Transform.Find(part)!.GetComponent<Label>()!;
    }

    /// <summary>
    /// When the player leaves his town, this picture replaces the real town at the same size, and grows as the camera rises.
    /// </summary>
    private sealed class Growth(WorldTownEntity entity) : LodEntity.ITransformer
    {
        private const float OwnSize = 1.85f, OwnSizeAtTakeOver = 0.11f;

        public void OnUpdate(Transform transform, float distance, int lod)
        {
            float size = FarGrowth.At(distance);
            if (entity.IsOwn)
            {
                float way = (MapView.UnitsPerPixel - WorldState.UnitsPerPixelAtTakeOver) / WorldState.UnitsPerPixelAtHome;
                size *= Math.Clamp(OwnSizeAtTakeOver + way * OwnSize * 1.5f, OwnSizeAtTakeOver, OwnSize);
            }
            transform.LocalScale = new Vector3(size);
        }

        public void OnReinitialize(Transform transform) { }
        public void OnRecycle(Transform transform) { }
    }
}
