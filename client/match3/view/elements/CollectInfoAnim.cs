using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows how many pieces were collected at once.</summary>
public class CollectInfoAnim : Component
{
    public SpriteRenderer? ElementIcon;
    public Label? ElementNum;

    public void SetData(ZLvTarget target, int num)
    {
        var picture = ZEraseManager.Instance.GetElementResource(ZTargetHelper.GetZElementNameByTarget(target));
        if (picture != null && ElementIcon != null) ElementIcon.Sprite = picture;
        if (ElementNum != null) ElementNum.text = $"+{num}";
    }
}
