using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs a <see cref="ButtonClip"/>.</summary>
public class ButtonBehaviour : PlayableBehavior
{
    [NotAuthored] public SceneObject? buttonObj;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (buttonObj == null) return;
        // The clip is played again when the timeline is resumed or repeated, so the old handler must be removed first.
        var listener = EventListener.Get(buttonObj);
        listener.onClick -= OnGuideButtonClick;
        listener.onClick += OnGuideButtonClick;
    }

    private void OnGuideButtonClick(SceneObject obj)
    {
        ApplicationFacade.instance.SendNotification(TimelineNotifications.ButtonPressed);
        if (obj == null) return;
        obj.SetActive(false);
        EventListener.Get(obj).onClick -= OnGuideButtonClick;
    }
}
