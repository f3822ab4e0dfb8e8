using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs a <see cref="ButtonClip"/>.</summary>
public class ButtonBehaviour : PlayableBehavior
{
    [NotAuthored] public SceneObject? buttonObj;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (buttonObj == null) return;
        // A timeline that is resumed or loops plays the clip again.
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
