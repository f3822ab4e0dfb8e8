using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// A horde on the map: a few of the dead below a marker with their level, or only a symbol at greater distances. The level is red if
/// the player cannot attack the horde yet.
/// </summary>
public sealed class HordeEntity : MapLodEntity
{
    private const int FirstLargeLevel = 5;

    private WorldHorde _horde = null!;

    public HordeEntity()
    {
        var part = new LodEntity(WorldMap.FirstLevel, WorldMap.LastNearLevel);
        part.AddComponent(new WorldPicture(() => _horde.Level < FirstLargeLevel ? "WorldMap/HordeSmall" : "WorldMap/HordeLarge"));
        part.AddComponent(new WorldSign("UI/World/HordeMarker", new Vector3(0, 3.1f, 0), FillMarker, () => true));
        AddLod(part);
        var farPart = new LodEntity(WorldMap.LastNearLevel + 1, WorldMap.LastLevel, new FarGrowth());
        farPart.AddComponent(new WorldPicture(() => "WorldMap/HordeFar"));
        AddLod(farPart);
    }

    public override void OnReinitialize(MapDisplayData display)
    {
        _horde = (WorldHorde)display.context!;
        position = WorldMap.PlaceOf(_horde.X, _horde.Y);
        base.OnReinitialize(display);
    }

    private void FillMarker(SceneObject marker)
    {
        var level = marker.GetComponentInChildren<Label>(true)!;
        level.text = _horde.Level.ToString();
        level.color = TownModel.Rules.WhyNotAttack(_horde.Level) == null ? Palette.Bone : Palette.Lacking;
    }
}
