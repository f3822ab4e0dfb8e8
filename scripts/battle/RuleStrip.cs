using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Tells in one line what an obstacle, a special piece or a booster does, the first time that the player meets it. The battle goes on
/// meanwhile. A thing has a rule when the texts have "rule_" and the name of its group, its goal or its booster.
/// </summary>
public sealed class RuleStrip : GameScreen
{
    private const float SecondsToRead = 5, SecondsUntilNext = 10;

    /// <summary>The sprite is one of the board's, or else one of the kit's atlas.</summary>
    private sealed record Rule(string Name, string Sprite, bool IsOnBoard);

    private readonly Queue<Rule> _waiting = new();
    private readonly HashSet<string> _known = new(PlayerModel.State.RulesRead.Split(' '));
    private readonly MultipleAtlasSpriteWrapper _piece;
    private readonly SceneObject _plate;
    private readonly Func<bool> _isCovered;
    private readonly bool _hasBoosters;
    private Rule? _shown;
    private float _age;

    /// <param name="hasBoosters">The usual screen; the others have their room below the board.</param>
    /// <param name="isCovered">While a dialog lies over the battle, nobody reads.</param>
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

    /// <summary>Looks for what is new in the battle. Called whenever the board has come to rest.</summary>
    public void Look(ZEraseMapController battle)
    {
        if (IsClosed) return;
        if (_age >= SecondsToRead) ShowNext();
        var level = battle.eraseRuntime.mapData;
        foreach (var kind in battle.GetKindsOnBoard()) Add(kind.Key is "LINE_H" or "LINE_V" ? "LINE_ERASE" : kind.Key, kind.Value, true);
        foreach (var goal in battle.eraseRuntime.goal.targets)
            if (ZTableManager.Instance.GetM3GoalByID(goal.target) is { } row) Add(goal.target.ToString(), row.Resource, true);
        if (level.wormHole.Count > 0) Add("tunnel", "tunnel-in", false);
        if (battle.eraseRuntime.mode == ZMapMode.TIME) Add("time", "icon-clock", false);
        if (!_hasBoosters) return;
        foreach (var stock in PlayerModel.State.Boosters)
            if (!level.levelProperty.CheckPropIsHide(stock.Id))
                Add(stock.Id, BoosterShopDialog.IconOf(ZTableManager.Instance.GetBoosterByID(stock.Id)!), false);
    }

    protected override void OnClosed()
    {
        if (_age >= SecondsToRead) MarkRead();
        _piece.Dispose();
    }

    private void Add(string name, string sprite, bool isOnBoard)
    {
        if (_known.Add(name) && Language.HasContent("rule_" + name)) _waiting.Enqueue(new Rule(name, sprite, isOnBoard));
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
