using System;
using Cinderhold;
using Game.MapCore.PathFinder;

/// <summary>All moving figures in and around the town. They exist while the player is in the town.</summary>
public sealed class TownLife : IDisposable
{
    private readonly Updator _paths = UpdateFacade.Add(new Updator(1, true, false, _ => PathFinderProcessor.instance.Update(), null));
    private readonly TownWorkers _workers;
    private readonly WallLife _outside;

    /// <param name="cheers">Whether the soldiers cheer at first, because an area was just won.</param>
    public TownLife(TownScenery land, bool cheers)
    {
        _workers = new TownWorkers(land.Root, land.Wall);
        _outside = new WallLife(land);
        _outside.Post(Soldiers, cheers);
        TownModel.Changed += PostSoldiers;
    }

    private static int Soldiers => SoldiersAt(TownModel.Town.LevelOf(CityConst.BuildingGroup.InfantryTrainCamp));

    /// <summary>Returns the number of soldiers at the gate: one, and another for each level of the shield yard.</summary>
    public static int SoldiersAt(int yardLevel) => 1 + yardLevel;

    public void Dispose()
    {
        TownModel.Changed -= PostSoldiers;
        UpdateFacade.Remove(_paths);
        _workers.Dispose();
        _outside.Dispose();
    }

    private void PostSoldiers() => _outside.Post(Soldiers, false);
}
