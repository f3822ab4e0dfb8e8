using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;
using ZMatch3;

/// <summary>The guide in a story battle: a line of text that says what to do, and a hand that shows a move.</summary>
public sealed class BattleGuide : GameScreen
{
    /// <summary>The id of the guide that the story battle's screen requests as it opens.</summary>
    public const int Id = 101;

    private const float SecondsPerMove = 1.4f;
    private const float TapDepth = 0.15f;

    private Transform? _from, _to;
    private float _age;

    public BattleGuide(string textKey) : base("UI/BattleGuide", UIManager.instance!.matchLayer!)
    {
        Say(textKey);
        EveryFrame(MoveHand);
        // The event manager removes these listeners when the battle is left.
        ZEventManager.Listen<EraseLevelOperated>(_ => LetGo());
        Listen("Finish_Mini_Guide", _ => Close());
        MatchManager.PuzzleMiniExitAction += Close;
        UntilClosed(() => MatchManager.PuzzleMiniExitAction -= Close);
    }

    public bool IsPointing => _from != null;

    private static ZEraseManager Manager => ZEraseManager.Instance;

    /// <summary>
    /// Shows the story text of the current level, if the texts have the key "story_battle_" followed by the level's id.
    /// </summary>
    public static void Begin()
    {
        string key = "story_battle_" + MatchManager.Instance!.GetLevelId();
        if (Language.HasContent(key)) _ = new BattleGuide(key);
    }

    public void Say(string textKey) => Part<Label>("words").text = Language.GetContent(textKey);

    /// <summary>Shows the best swap that counts for the goal, if there is one, until the player makes a move.</summary>
    /// <param name="isOnly">Whether the board rejects every other move.</param>
    public void ShowSwap(ZLvTarget goal, bool isOnly)
    {
        var wanted = Manager.GetTargetResource(goal);
        var swap = Manager.eraseController!.eraseMap!.GetHintMove()
            .Find(hint => !hint.IsTrigger() && Manager.GetElementResourceByCoord(hint.From) == wanted);
        if (swap == null) return;

        ZCoordinate from = swap.From, to = swap.To;
        if (!Point(from, to) || !isOnly) return;
        Manager.SetGuideElement([from, to]);
        Manager.SetGuideElementHighLight(true, "MiniPuzzleGuideTip_1x2", Math.Min(from.x, to.x), Math.Min(from.y, to.y),
            from.x == to.x ? 90 : 0, 1);
    }

    /// <summary>Shows a click on a piece until the player makes a move.</summary>
    public void ShowTap(ZCoordinate piece) => Point(piece, piece);

    /// <summary>Points the hand from one piece to another. Returns false if one of them has no view yet.</summary>
    private bool Point(ZCoordinate from, ZCoordinate to)
    {
        LetGo();
        if (Manager.GetElementView(from) is not { } first || Manager.GetElementView(to) is not { } second) return false;
        _age = 0;
        _from = first.Transform;
        _to = second.Transform;
        Part("hand").SetActive(true);
        MoveHand();
        return true;
    }

    private void LetGo()
    {
        if (!IsPointing || IsClosed) return;
        _from = _to = null;
        Part("hand").SetActive(false);
        Manager.SetGuideElement(null);
        Manager.SetGuideElementHighLight(false, "", 0, 0, 0, 1);
    }

    /// <summary>Moves the hand: it rests on the first piece, slides to the second and rests again. On a single piece it taps.</summary>
    private void MoveHand()
    {
        if (_from == null || _to == null) return;
        _age = (_age + Time.DeltaTime) % SecondsPerMove;
        float part = Math.Clamp(_age / SecondsPerMove * 2 - 0.5f, 0, 1);
        var hand = Part("hand").Transform;
        hand.Position = Vector3.Lerp(_from.Position, _to.Position, part * part * (3 - 2 * part));
        hand.LocalScale = new Vector3(_from == _to ? 1 - TapDepth * MathF.Sin(MathF.PI * part) : 1);
    }
}
