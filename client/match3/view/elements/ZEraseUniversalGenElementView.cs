using Cinderhold.Engine;
using KilnSDK;

namespace Cinderhold;

/// <summary>Displays a generator with the element that it creates and its collected energy.</summary>
public class ZEraseUniversalGenElementView : ZEraseElementView
{
    private const string IdleClip = "UniversalGen_1", WorkClip = "UniversalGen_2";
    private const float WorkSeconds = 2;

    public SpriteRenderer? icon, genElementIcon;
    public ClipPlayer? animation;

    private ZEraseUniversalGenElement? _universalGenElement;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        _universalGenElement = element as ZEraseUniversalGenElement;
        if (genElementIcon != null && _universalGenElement != null)
            genElementIcon.Sprite = ZEraseManager.Instance.GetElementResource(_universalGenElement.GenElementName);
        if (icon != null) SetElementImg(element, icon, 3);
        PlayDefaultAnim();
    }

    /// <summary>Plays the idle animation, or schedules it if the working animation is playing.</summary>
    public void PlayDefaultAnim()
    {
        if (animation == null) return;
        ZTimerManager.Instance.Schedule(animation.IsPlayingClip(WorkClip) ? WorkSeconds : 0, () =>
        {
            if (animation != null) animation.Play(IdleClip);
        });
    }

    public void PlayScaleAnim()
    {
        if (animation != null) animation.Play(WorkClip);
    }

    public void RefreshView(int energyNum)
    {
        if (icon != null) icon.Sprite = ZEraseManager.Instance.GetElementSprite("UniversalGen" + (energyNum is >= 1 and <= 3 ? energyNum + 1 : 1));
    }

    public void PlayCloseAnim() => RefreshView(0);
}
