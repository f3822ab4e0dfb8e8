using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A heart in a row of lives, full or empty.</summary>
public class BattleBattleViewHeartItem : Component
{
    public SceneObject HeartIcon = null!;
    public SceneObject HeartBG = null!;

    public void Show(bool isShow) => UITools.SetActiveVirtual(HeartIcon, isShow);

    public bool GetIconShowState() => HeartIcon.ActiveSelf;

    public Transform GetItemIconTran() => HeartIcon.Transform;

    public Transform GetItemBgTran() => HeartBG.Transform;
}
