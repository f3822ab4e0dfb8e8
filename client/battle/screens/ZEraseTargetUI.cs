using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The display of a target: the element to collect and the remaining number.</summary>
public class ZEraseTargetUI : Component
{
    public SceneObject root = null!;
    public SpriteWidget icon = null!;
    public Label num = null!;

    /// <summary>The mark of a completed target.</summary>
    public SceneObject reach = null!;

    /// <summary>The number that is displayed, or the end value while the number is animated.</summary>
    [NotAuthored] public int DisplayNum;

    /// <summary>The animation of the number.</summary>
    public Tween? Tr;
    private MultipleAtlasSpriteWrapper? _spriteWrapper;

    public void SetTargetIcon(string path, float scale)
    {
        _spriteWrapper ??= new MultipleAtlasSpriteWrapper(icon, AtlasNameConst.MiniPuzzleTargetAtlas);
        _spriteWrapper.spriteName = path;
        icon.Transform.LocalScale = new Vector3(scale);
    }

    public bool IsFinish() => reach.ActiveSelf;

    /// <summary>
    /// Initializes the display at the start of a level. If nothing has to be collected, the target is not marked as completed yet.
    /// </summary>
    public void Begin(ZLevelTargetData goal)
    {
        root.SetActive(true);
        if (ZTableManager.Instance.GetM3GoalByID(goal.target) is { Resource: not "" } row) SetTargetIcon(row.Resource, row.Scale);
        int left = goal.need - goal.current;
        Show(left, left < 0 ? "" : left.ToString(), left < 0);
    }

    /// <summary>Updates the display when a collected piece has arrived.</summary>
    /// <param name="grows">True if the level can still create more elements to collect.</param>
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

    /// <summary>Updates the display after a change without a flying piece.</summary>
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
