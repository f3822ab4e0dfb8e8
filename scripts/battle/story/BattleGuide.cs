using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZMatch3;

/// <summary>The guide inside a story battle: a line that says what to do, and a hand that shows a swap.</summary>
public sealed class BattleGuide : GameScreen
{
    /// <summary>The guide that the king's screen asks for as it opens.</summary>
    public const int Id = 101;
    private const float SecondsPerSwap = 1.4f;

    private Transform? _from, _to;
    private float _age;

    public BattleGuide(string textKey) : base("UI/BattleGuide", UIManager.instance!.matchLayer!)
    {
        Say(textKey);
        EveryFrame(MoveHand);
        Listen("Finish_Mini_Guide", _ => Close());
        MatchManager.PuzzleMiniExitAction += Close;
        UntilClosed(() => MatchManager.PuzzleMiniExitAction -= Close);
    }

    private static ZEraseManager Manager => ZEraseManager.Instance;

    /// <summary>Tells the story of the level that is played, if the texts have "story_battle_" and its id.</summary>
    public static void Begin()
    {
        string key = "story_battle_" + MatchManager.Instance!.GetLevelId();
        if (Language.HasContent(key)) _ = new BattleGuide(key);
    }

    public void Say(string textKey) => Part<Label>("words").text = Language.GetContent(textKey);

    /// <summary>Shows a swap that counts for the goal, and allows no other until it is made. Without one the board stays free.</summary>
    public void ShowSwap(ZLvTarget goal, Action made)
    {
        var battle = Manager.eraseController!;
        var wanted = Manager.GetTargetResource(goal);
        var swap = battle.eraseMap!.GetHintMove().Find(hint => !hint.IsTrigger() && Manager.GetElementResourceByCoord(hint.From) == wanted);
        if (swap == null)
        {
            made();
            return;
        }

        ZCoordinate from = swap.From, to = swap.To;
        _from = Manager.GetElementView(from)!.Transform;
        _to = Manager.GetElementView(to)!.Transform;
        Manager.SetGuideElement([from, to]);
        Manager.SetGuideElementHighLight(true, "MiniPuzzleGuideTip_1x2", Math.Min(from.x, to.x), Math.Min(from.y, to.y),
            from.x == to.x ? 90 : 0, 1);
        Part("hand").SetActive(true);
        MoveHand();
        battle.SwapSucceed = (_, _) =>
        {
            battle.SwapSucceed = null;
            _from = null;
            Part("hand").SetActive(false);
            Manager.SetGuideElement(null);
            Manager.SetGuideElementHighLight(false, "", 0, 0, 0, 1);
            made();
        };
    }

    /// <summary>The hand rests on the first piece, slides to the second, and rests there.</summary>
    private void MoveHand()
    {
        if (_from == null || _to == null) return;
        _age = (_age + Time.DeltaTime) % SecondsPerSwap;
        float part = Math.Clamp(_age / SecondsPerSwap * 2 - 0.5f, 0, 1);
        Part("hand").Transform.Position = Vector3.Lerp(_from.Position, _to.Position, part * part * (3 - 2 * part));
    }
}
