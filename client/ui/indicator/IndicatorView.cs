/*
 * Places a waiting indicator beside its trigger, disables input there and reveals the mask,
 * collider and spinner after a delay. Show stores the request, activates the indicator object and
 * lays it out through AjustIndicator, then schedules DelayShow, which starts LoopAnimation. Hide
 * cancels both calls and uses the stored request to enable the input again. When its object is
 * destroyed, the view gives up its mutex name in Indicator.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a waiting indicator over its object and disables the object's input meanwhile.</summary>
public class IndicatorView : Component
{
    /// <summary>
    /// One step turns the spinner by 0.025 * 180 = 4.5 degrees, so a full turn takes 80 steps, or 2
    /// seconds.
    /// </summary>
    private const float SpinInterval = 0.025f, DegreesPerSecond = 180;
    private const int ScreenCover = 2000;

    /// <summary>
    /// While this is null, Show and Hide do nothing.
    /// </summary>
    public IndicatorCircle? indicator;

    private IndicatorVO vo = new();
    private string mutexName = "";

    private SceneObject Trigger => vo.trigger != null ? vo.trigger : SceneObject;
    private bool IsPlaced => vo.POS is >= INDICATOR_POS.BUTTON and <= INDICATOR_POS.SCREEN;

    /// <summary>Shows the indicator. If it is already shown, the first request is kept.</summary>
    public void Show(string mutex, IndicatorVO vo)
    {
        // Hide enables the objects named in vo, so replacing the request while it is shown would
        // leave the earlier request's objects disabled.
        if (indicator == null || indicator.SceneObject.ActiveSelf) return;
        (this.vo, mutexName) = (vo, mutex);
        indicator.SceneObject.SetActive(true);
        AjustIndicator();
        CancelCalls(nameof(DelayShow));
        CallLater(nameof(DelayShow), vo.delay);
    }

    public void Hide()
    {
        if (indicator == null) return;
        // A call still pending would activate the indicator again after it was hidden.
        CancelCalls(nameof(DelayShow));
        CancelCalls(nameof(LoopAnimation));
        indicator.SceneObject.SetActive(false);
        adjustTouchState(true);
        if (mutexName == IndicatorVO.FULL_SCREEN) SceneObject.SetActive(false);
    }

    public void UpdateContent(string content)
    {
        if (indicator != null) indicator.lblContent.text = content;
    }

    public void CreateIndicator() { }

    public void AjustIndicator()
    {
        // The position must be set before adjustPivot, which adds its offset to it.
        adjustTransform();
        adjustTouchState(false);
        adjustPivot();
        adjustDepth();
        UpdateContent(vo.content);
        if (mutexName == IndicatorVO.FULL_SCREEN) SceneObject.SetActive(true);
    }

    public void adjustTransform()
    {
        if (!IsPlaced) return;
        var place = indicator!.Transform;
        // The indicator becomes a sibling of the trigger, so the trigger's local position applies
        // to it unchanged.
        place.SetParent(Trigger.Transform.Parent);
        (place.LocalScale, place.LocalPosition) = (Vector3.One, Trigger.Transform.LocalPosition);
    }

    public void adjustTouchState(bool state)
    {
        // Only BUTTON and LIST change the trigger's own input; the objects in mutexArray are
        // switched whatever the area.
        if (vo.POS == INDICATOR_POS.BUTTON && Trigger.GetComponent<Button>() is { } own) own.isEnabled = state;
        if (vo.POS == INDICATOR_POS.LIST && Trigger.GetComponent<BoxCollider>() is { } area) area.Enabled = state;
        foreach (var other in vo.mutexArray)
        {
            if (other == null) continue;
            if (other.GetComponent<Button>() is { } button) button.Enabled = state;
            else if (other.GetComponent<BoxCollider>() is { } box) box.Enabled = state;
        }
    }

    public void adjustPivot()
    {
        // Finds the covered size and whether to shift by half of it. Null means that no size is
        // known, as for BUTTON: the mask then becomes 0 by 0 and the collider keeps its size.
        var (covered, isShifted) = vo.POS switch
        {
            INDICATOR_POS.CUSTOM or INDICATOR_POS.SCREEN when Trigger.GetComponent<Widget>() is { } widget => (widget.localSize, true),
            INDICATOR_POS.LIST when TriggerPanel() is { } list => (new Vector2(list.ViewArea.Z, list.ViewArea.W), true),
            INDICATOR_POS.DIALOG when Trigger.GetComponent<ReportLayout>() is { } layout =>
                (new Vector2(layout.width, layout.height), layout.isCenter),
            _ => ((Vector2?)null, false),
        };
        // Moves right and down by half the size: 200 by 100 gives (100, -50). This has to come
        // before SCREEN replaces the size with 2000 by 2000, or the shift would be (1000, -1000).
        if (isShifted) indicator!.Transform.LocalPosition += new Vector3(covered!.Value.X / 2, -covered.Value.Y / 2, 0);
        if (vo.POS == INDICATOR_POS.SCREEN) covered = new Vector2(ScreenCover);

        int width = (int)(covered?.X ?? 0), height = (int)(covered?.Y ?? 0);
        var box = indicator!.indiCollider;
        indicator.mask.SetDimensions(width, height);
        if (covered != null) box.Size = new Vector3(width, height, box.Size.Z);
        box.Center = new Vector3(0, 0, box.Center.Z);
    }

    public void adjustDepth()
    {
        if (!IsPlaced || indicator!.GetComponent<Panel>() is not { } panel) return;
        // A list's indicator lies one above the list's panel, so depth 4 gives 5; a list without a
        // panel falls back to vo.Depth.
        panel.depth = vo.POS switch
        {
            INDICATOR_POS.BUTTON => 1,
            INDICATOR_POS.LIST when TriggerPanel() is { } list => list.depth + 1,
            _ => vo.Depth,
        };
    }

    public void DelayShow()
    {
        CancelCalls(nameof(DelayShow));
        indicator!.SceneObject.SetActive(true);
        indicator.mask.SceneObject.SetActive(vo.Mask);
        indicator.indiCollider.Enabled = vo.isCollider;
        // Stops an earlier loop, since two at once would turn the spinner twice as fast.
        CancelCalls(nameof(LoopAnimation));
        if (vo.isNet) return;
        indicator.circle.SetActive(true);
        CallLater(nameof(LoopAnimation), 0, SpinInterval);
    }

    public void LoopAnimation() => indicator!.circle.Transform.Rotate(new Vector3(0, 0, SpinInterval * DegreesPerSecond));

    private Panel? TriggerPanel() => Trigger.GetComponentInChildren<Panel>();

    private void OnObjectDestroyed()
    {
        // Another request may have taken over the mutex name meanwhile.
        if (ReferenceEquals(Indicator.Instance.GetIndicator(mutexName), this)) Indicator.Instance.UnSubscribe(mutexName);
        // adjustTransform puts the indicator under the trigger's parent, so it does not go away
        // together with this object.
        if (indicator != null) indicator.SceneObject.Destroy();
    }
}
