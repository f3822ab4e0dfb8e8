using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The cell of a goal: what to collect and how many are left.</summary>
public class ZEraseTargetUI : Component
{
    public SceneObject root = null!;
    public SpriteWidget icon = null!;
    public Label num = null!;

    /// <summary>The mark of a goal that is done.</summary>
    public SceneObject reach = null!;

    /// <summary>The count that it shows, or rolls to.</summary>
    [NotAuthored] public int DisplayNum;

    /// <summary>Rolls the number.</summary>
    public Tween? Tr;
    private MultipleAtlasSpriteWrapper? _spriteWrapper;

    public void SetTargetIcon(string path, float scale)
    {
        _spriteWrapper ??= new MultipleAtlasSpriteWrapper(icon, AtlasNameConst.MiniPuzzleTargetAtlas);
        _spriteWrapper.spriteName = path;
        icon.Transform.LocalScale = new Vector3(scale);
    }

    public bool IsFinish() => reach.ActiveSelf;

    /// <summary>Shows a goal as the level begins: nothing left to collect is no reason for its mark yet.</summary>
    public void Begin(ZLevelTargetData goal)
    {
        root.SetActive(true);
        if (ZTableManager.Instance.GetM3GoalByID(goal.target) is { Resource: not "" } row) SetTargetIcon(row.Resource, row.Scale);
        int left = goal.need - goal.current;
        Show(left, left < 0 ? "" : left.ToString(), left < 0);
    }

    /// <summary>A collected piece has arrived.</summary>
    /// <param name="grows">The level will bring more to collect.</param>
    public void Advance(ZLevelTargetData goal, bool grows)
    {
        int left = goal.need - goal.current;
        if (grows) Show(left, left.ToString(), false);
        else if (goal.IsFinished()) Show(0, "", true);
        else if (DisplayNum != left)
        {
            Tr?.Kill();
            Tr = ZEraseBaseBattleView.DoLabelNumberAnimation(num, DisplayNum, left);
            reach.SetActive(false);
            DisplayNum = left;
        }
    }

    /// <summary>The count changed without anything flying here.</summary>
    public void Sync(ZLevelTargetData goal)
    {
        int left = goal.need - goal.current;
        Show(left, left.ToString(), goal.IsFinished());
    }

    protected void OnObjectDestroyed() => _spriteWrapper?.Dispose();

    private void Show(int left, string text, bool isDone)
    {
        Tr?.Kill();
        Tr = null;
        DisplayNum = left;
        num.text = text;
        reach.SetActive(isDone);
    }
}
