using Cinderhold.Engine;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Runs a <see cref="BubbleClip"/>.</summary>
public class BubbleBehaviour : PlayableBehavior
{
    public enum ExitWay { Normal = 0, InterruptEvent = 1 }

    public ExitWay exitWay;
    public string eventName = "";
    [NotAuthored] public SceneObject? followObj;
    [NotAuthored] public TimelineDialogContext? dialogContext;

    private bool m_FirstPlayBegin, m_FirstPauseEnd;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (m_FirstPlayBegin) return;
        m_FirstPlayBegin = true;
        OnBehaviourBegin();
    }

    public override void OnPause(Playable playable, PlayableFrame frame)
    {
        if (!m_FirstPlayBegin || m_FirstPauseEnd || frame.EffectivePlayState != PlayState.Paused) return;
        m_FirstPauseEnd = true;
        OnBehaviourEnd();
    }

    public override void OnPlayableDestroy(Playable playable)
    {
        if (exitWay == ExitWay.InterruptEvent) View.Instance.RemoveObserver(TimelineNotifications.CycleFrame, this);
    }

    public void ExecuteCommand(INotification note)
    {
        if (note.Body as string == eventName) TimelineBubbles.Hide(followObj);
    }

    private void OnBehaviourBegin() => TimelineBubbles.Show(followObj, dialogContext);

    private void OnBehaviourEnd()
    {
        if (exitWay == ExitWay.Normal) TimelineBubbles.Hide(followObj);
        else View.Instance.RegisterObserver(TimelineNotifications.CycleFrame, new Observer(ExecuteCommand, this));
    }
}
