using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Fades an object in sync with the other objects of its group. A tween that starts later takes over the progress of the leader.
/// </summary>
public class SyncTweenAlpha : WidgetTween
{
    private static readonly Dictionary<int, HashSet<SyncTweenAlpha>> allTweenGroup = [];
    private static SyncTweenAlpha? leader;

    public int syncGroup;
    public float from = 1, to = 1;
    private AnchoredRect? mRect;

    public AnchoredRect? cachedRect => mRect != null ? mRect : mRect = GetComponentInChildren<AnchoredRect>(includeInactive: true);

    public float value
    {
        get => cachedRect == null ? 1 : cachedRect.alpha;
        set
        {
            if (cachedRect is { } rect) rect.alpha = value;
        }
    }

    public float alpha { get => value; set => this.value = value; }

    /// <summary>
    /// Returns the tween whose progress a group uses. While the current leader is active, it is the leader of every group.
    /// </summary>
    public static SyncTweenAlpha? GetLeader(int group)
    {
        if (IsOn(leader)) return leader;
        foreach (var member in Members(group))
            if (IsOn(member)) leader = member;
        return leader;
    }

    /// <summary>Fades an object from its current alpha.</summary>
    public static TweenAlpha Begin(SceneObject of, float duration, float alpha) => TweenAlpha.Begin(of, duration, alpha);

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;

    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * Math.Clamp(factor, 0, 1);

    private void OnActivated()
    {
        var followed = GetLeader(syncGroup) is { } found && IsOn(found) ? found : this;
        (Progress, value) = (followed.Progress, followed.value);
        Play(followed.direction > 0);
        var members = Members(syncGroup);
        members.RemoveWhere(static member => member.IsDestroyed);
        members.Add(this);
    }

    private static HashSet<SyncTweenAlpha> Members(int group) =>
        allTweenGroup.TryGetValue(group, out var members) ? members : allTweenGroup[group] = [];

    private static bool IsOn(SyncTweenAlpha? member) => member != null && member.Enabled;
}
