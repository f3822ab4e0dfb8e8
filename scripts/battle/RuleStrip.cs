using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Shows a one-line explanation when the player first meets an obstacle, a special piece or a booster. The battle goes on
/// meanwhile. An explanation exists if the texts have the key "rule_" followed by the name of the piece's group, goal or booster.
/// </summary>
public sealed class RuleStrip : GameScreen
{
    private const float SecondsToRead = 5, SecondsUntilNext = 10;

    /// <summary>An explanation and its icon, which is either a sprite of the board or one of the interface's atlas.</summary>
    private sealed record Rule(string Name, string Sprite, bool IsOnBoard);

    private readonly Queue<Rule> _waiting = new();
    private readonly HashSet<string> _known = new(PlayerModel.State.RulesRead.Split(' '));
    private readonly MultipleAtlasSpriteWrapper _piece;
    private readonly SceneObject _plate;
    private readonly Func<bool> _isCovered;
    private readonly bool _hasBoosters;
    private Rule? _shown;
    private bool _toldBooster;
    private float _age;

    /// <param name="hasBoosters">Whether the screen has the row of boosters. The strip then stands above the board, otherwise below
    /// it.</param>
    /// <param name="isCovered">Returns whether a dialog covers the battle. The reading time does not run meanwhile.</param>
    public RuleStrip(bool hasBoosters, Func<bool> isCovered) : base("UI/RuleStrip", UIManager.instance!.matchLayer!)
    {
        _hasBoosters = hasBoosters;
        _isCovered = isCovered;
        _plate = Part("plate");
        _plate.Transform.SetParent(Part(hasBoosters ? "above" : "below").Transform, false);
        _piece = new MultipleAtlasSpriteWrapper(Part<SpriteWidget>("piece"), AtlasNameConst.MiniPuzzleTargetAtlas);
        OnClick("plate", ShowNext);
        EveryFrame(Advance);
    }

    /// <summary>Queues the explanations of everything that is new on the board. Called whenever the board has come to rest.</summary>
    public void Look(ZEraseMapController battle)
    {
        if (IsClosed) return;
        if (_age >= SecondsToRead) ShowNext();
        var level = battle.eraseRuntime.mapData;
        foreach (var kind in battle.GetKindsOnBoard()) Add(kind.Key is "LINE_H" or "LINE_V" ? "LINE_ERASE" : kind.Key, kind.Value, true);
        foreach (var goal in battle.eraseRuntime.goal.targets)
            if (ZTableManager.Instance.GetM3GoalByID(goal.target) is { } row)
            {
                Add(goal.target.ToString(), row.Resource, true);
                Add("goal_" + goal.target, row.Resource, true);
                Add($"goal_{goal.target}_{MatchManager.Instance!.GetLevelId()}", row.Resource, true);
            }
        if (level.wormHole.Count > 0) Add("tunnel", "tunnel-in", false);
        if (battle.eraseRuntime.mode == ZMapMode.TIME) Add("time", "icon-clock", false);
        // One booster in a battle is enough to learn.
        if (!_hasBoosters || _toldBooster) return;
        _toldBooster = PlayerModel.State.Boosters.Exists(stock => !level.levelProperty.CheckPropIsHide(stock.Id)
            && Add(stock.Id, BoosterShopDialog.IconOf(ZTableManager.Instance.GetBoosterByID(stock.Id)!), false));
    }

    protected override void OnClosed()
    {
        if (_age >= SecondsToRead) MarkRead();
        _piece.Dispose();
    }

    /// <summary>Returns whether the rule is new to the player.</summary>
    private bool Add(string name, string sprite, bool isOnBoard)
    {
        bool isNew = _known.Add(name) && Language.HasContent("rule_" + name);
        if (isNew) _waiting.Enqueue(new Rule(name, sprite, isOnBoard));
        return isNew;
    }

    private void Advance()
    {
        if (_isCovered()) return;
        if (_shown != null) _age += Time.DeltaTime;
        if (_waiting.Count > 0 && (_shown == null || _age >= SecondsUntilNext)) ShowNext();
    }

    private void ShowNext()
    {
        MarkRead();
        _age = 0;
        _shown = _waiting.Count > 0 ? _waiting.Dequeue() : null;
        _plate.SetActive(false);
        if (_shown == null) return;
        _plate.SetActive(true);
        Part<Label>("text").text = Language.GetContent("rule_" + _shown.Name);
        Part("piece").SetActive(_shown.IsOnBoard);
        Part("icon").SetActive(!_shown.IsOnBoard);
        if (_shown.IsOnBoard) _piece.spriteName = _shown.Sprite;
        else Part<SpriteWidget>("icon").spriteName = _shown.Sprite;
        Part<ClipPlayer>("plate").Play();
    }

    private void MarkRead()
    {
        if (_shown != null) ServerLine.Ask(new CgReadRule { Rule = _shown.Name }, PlayerModel.Take);
    }
}
