using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// An attack on a horde: three soldiers walk up to it and fire, the player fights the battle, and then the soldiers cheer or flee.
/// </summary>
public sealed class Raid : IDisposable
{
    private const float StartsAway = 4.2f, Gap = 0.75f, SecondsToBattle = 2.2f, SecondsToLeave = 3.2f;

    private readonly WorldHorde _horde;
    private readonly List<SceneObject> _squad = [];
    private readonly List<SoldierComponent> _soldiers = [];
    private readonly float _angle;
    private bool _isBack;
    private Town? _paid;

    public Raid(WorldHorde horde)
    {
        _horde = horde;

        // The soldiers come from the side on which the player's town is. They only move horizontally, because their flat figures
        // can aim only to the left or right.
        float side = horde.X < MapUtils.selfCityX ? -1 : 1;
        _angle = side > 0 ? 0 : 180;
        for (int row = -1; row <= 1; row++)
        {
            var figure = ResourceFacade.instance.LoadTemplate("WorldMap/Raider", false)!;
            figure.Transform.Position = Place + new Vector3(side * (StartsAway + row * 0.35f), row * Gap, 0);
            var soldier = figure.GetComponentInChildren<SoldierComponent>()!;
            soldier.LookAt(_angle);
            soldier.Fire();
            _squad.Add(figure);
            _soldiers.Add(soldier);
        }
        RoutineProvider.Instance.StartRoutine(Approach());
    }

    public bool IsApproaching { get; private set; } = true;

    private Vector3 Place => WorldMap.PlaceOf(_horde.X, _horde.Y);

    /// <summary>Removes the soldiers from the map. A reward that was already requested still arrives.</summary>
    public void Dispose()
    {
        foreach (var figure in _squad) ResourceFacade.instance.Unload(figure);
        _squad.Clear();
        _soldiers.Clear();
    }

    private IEnumerator Approach()
    {
        yield return new WaitSeconds(SecondsToBattle);
        IsApproaching = false;
        var battle = new LevelBattle(_horde.Battle)
        {
            Title = Language.GetContent(_horde.NameKey),
            Reward = _horde.Reward,
            Won = Report,
            Over = Finish,
        };
        if (!States.Go(battle)) Dispose();
    }

    // The win is reported at once, so that the reward is not lost if the player quits the game in the last dialog.
    private void Report() => ServerLine.Ask(new CgBeatHorde { HordeId = _horde.Id }, town =>
    {
        _paid = town;
        if (_isBack) Pay();
    });

    private void Finish(bool isWon)
    {
        _isBack = true;
        foreach (var soldier in _soldiers)
            if (isWon) soldier.Victory(true);
            else soldier.Lose(_angle + 180);
        if (isWon) WorldMap.Neighbors.Remove(_horde);
        else Toast.Say("world_fled");
        if (_paid != null) Pay();
        RoutineProvider.Instance.StartRoutine(Leave(isWon ? SecondsToLeave : 2));
    }

    private void Pay()
    {
        if (States.Current is WorldState) GoodsFlight.Start(_horde.Reward, Place);
        TownModel.Take(_paid!);
    }

    private IEnumerator Leave(float seconds)
    {
        yield return new WaitSeconds(seconds);
        Dispose();
    }
}
