using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs a <see cref="TimelineChoiceButtonClip"/>.</summary>
public class TimelineChoiceButtonBehaviour : PlayableBehavior
{
    [NotAuthored] public SceneObject? buttonObjA, buttonObjB;
    [NotAuthored] public Panel? parentPanel;
    public List<string> guideTimelineIdsA = [], guideTimelineIdsB = [];

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        // The clip is played again when the timeline is resumed or repeated, so the old handlers must be removed first.
        DetachHandlers();
        if (buttonObjA != null) EventListener.Get(buttonObjA).onClick += OnGuideButtonAClick;
        if (buttonObjB != null) EventListener.Get(buttonObjB).onClick += OnGuideButtonBClick;
    }

    private void OnGuideButtonAClick(SceneObject obj) => Choose(guideTimelineIdsA);

    private void OnGuideButtonBClick(SceneObject obj) => Choose(guideTimelineIdsB);

    private void Choose(List<string> ids)
    {
        HotFixUtilHelper.InvokeMethod("NoviceGuideUtils", "AddTimelineGuideAndPlay", [ids]);
        HideButtonsAndSendMessage();
    }

    private void HideButtonsAndSendMessage()
    {
        DetachHandlers();
        if (parentPanel != null)
        {
            parentPanel.Enabled = false;
            parentPanel.SceneObject.SetActive(false);
        }
        ApplicationFacade.instance.SendNotification(TimelineNotifications.ButtonPressed);
    }

    private void DetachHandlers()
    {
        if (buttonObjA != null) EventListener.Get(buttonObjA).onClick -= OnGuideButtonAClick;
        if (buttonObjB != null) EventListener.Get(buttonObjB).onClick -= OnGuideButtonBClick;
    }
}
