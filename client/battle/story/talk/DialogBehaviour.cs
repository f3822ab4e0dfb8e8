using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Runs a <see cref="DialogClip"/>. The dialogue may be shown longer than the clip; the scripts end it, or the end of the timeline
/// does.
/// </summary>
public class DialogBehaviour : PlayableBehavior
{
    public enum EndType { NoticeLoop = 0, During = 1 }

    /// <summary>The dialogue group that opens the town's gate before it is shown, and the group that only closes the gate.</summary>
    public const int OpenGateGroup = 9100001, ShutGateGroup = 9100003;

    private const int WaitsForPlayer = -1;

    public int talkGroup;
    public EndType endType;
    public string eventParam = "";
    public bool jumpTime = true;
    public float stepDuringTime;
    public bool pauseTimeline, onBubble;
    [NotAuthored] public SceneObject? followObj;
    [NotAuthored] public TimelineDialogContext? dialogContext;

    private bool m_FirstPlayBegin, m_ShowDialog, m_ShowBubble;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (m_FirstPlayBegin) return;
        m_FirstPlayBegin = true;
        OnBehaviourBegin(playable);
    }

    public override void OnPlayableDestroy(Playable playable)
    {
        if (m_ShowDialog) HotFixUtilHelper.InvokeMethod("DialogHelper", "ClearDialog", []);
        if (m_ShowBubble) TimelineBubbles.Clear();
    }

    private void OnBehaviourBegin(Playable playable)
    {
        if (talkGroup is OpenGateGroup or ShutGateGroup)
            HotFixUtilHelper.InvokeMethod("CityWallHelper", "CityWallDoorChange", [talkGroup == OpenGateGroup ? 1 : 0]);
        if (talkGroup == ShutGateGroup) return;
        ShowDialog(talkGroup, () => EndDialog(playable));
        // A dialogue without lines has already ended, so nothing would remove its bubble.
        if (!onBubble || !m_ShowDialog) return;
        m_ShowBubble = true;
        TimelineBubbles.Show(followObj, dialogContext);
    }

    private void ShowDialog(int groupId, Action callback)
    {
        var groups = new Queue<List<StoryDialogueMeta>>();
        if (StoryDialogueMeta.GetGroupList(groupId) is { Count: > 0 } lines) groups.Enqueue(lines);
        m_ShowDialog = true;
        object step = pauseTimeline ? (object)WaitsForPlayer : stepDuringTime;
        HotFixUtilHelper.InvokeMethod("DialogHelper", "StartAuto", [groups, step, callback, true]);
        // If the dialogue has already ended, nothing would end the pause.
        if (pauseTimeline && m_ShowDialog) ApplicationFacade.instance.SendNotification(TimelineNotifications.PauseForDialog);
    }

    private void EndDialog(Playable playable)
    {
        m_ShowDialog = false;
        if (endType == EndType.NoticeLoop)
            ApplicationFacade.instance.SendNotification(TimelineNotifications.Loop, new object[] { eventParam, jumpTime, playable });
        if (onBubble)
        {
            m_ShowBubble = false;
            TimelineBubbles.Hide(followObj);
        }
        if (pauseTimeline) ApplicationFacade.instance.SendNotification(TimelineNotifications.ResumeAfterDialog);
    }
}
