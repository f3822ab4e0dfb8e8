using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows two combined pieces that rotate around each other.</summary>
public class WindAnimPlayer : Component
{
    private const byte Pieces = 2;

    public Transform element1Trans = null!;
    public Transform element2Trans = null!;

    private float duration;
    private bool isPlaying;
    private byte index;
    private Action? loadSuccessAction;

    /// <summary>Plays the animation. A call while it is playing is ignored.</summary>
    /// <param name="triggerName">The key of the row in the table of these animations.</param>
    /// <param name="dir">The direction from the first piece to the second.</param>
    /// <param name="loadSuccessAction">Called when the pictures of both pieces are loaded.</param>
    public void PlayAnim(string triggerName, ZElementName element1, ZElementName element2, ZDirection dir,
        float duration, Action? loadSuccessAction, float animSpeed)
    {
        if (isPlaying) return;
        (this.duration, this.loadSuccessAction) = (duration, loadSuccessAction);
        LoadUtil.PlayAnimation(this, GetAnimName(triggerName, dir), null, animSpeed);
        PlayFrameAnim(element1, element1Trans);
        PlayFrameAnim(element2, element2Trans);
    }

    public static string GetAnimName(string triggerName, ZDirection dir) => ZTableManager.Instance.GetM3WindAnimByID(triggerName) is not { } row
        ? ""
        : dir switch
        {
            ZDirection.NONE => row.NONE,
            ZDirection.LEFT => row.LEFT,
            ZDirection.RIGHT => row.RIGHT,
            ZDirection.TOP => row.TOP,
            ZDirection.BOTTOM => row.BOTTOM,
            _ => "",
        };

    private void PlayFrameAnim(ZElementName element, Transform trans) =>
        ZEraseElementPool.Instance.GetFrameAnimTemplate(element + "_COURSE", trans, null, null, picture =>
        {
            isPlaying = true;
            picture.Play();
            LoadUtil.PlayAnimation(picture.SceneObject, element + "_Course");
            if (++index == Pieces)
            {
                index = 0;
                loadSuccessAction?.Invoke();
            }
            Tweens.Call(duration, () => isPlaying = false).WithLink(this);
        }, null, duration);
}
