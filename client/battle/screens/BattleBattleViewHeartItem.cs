using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A full or empty heart in a row of hearts.</summary>
public class BattleBattleViewHeartItem : Component
{
    public SceneObject HeartIcon = null!;
    public SceneObject HeartBG = null!;

    public void Show(bool isShow) => UITools.SetActiveVirtual(HeartIcon, isShow);

    public bool GetIconShowState() => HeartIcon.ActiveSelf;

    public Transform GetItemIconTran() => HeartIcon.Transform;

    public Transform GetItemBgTran() => HeartBG.Transform;
}
