using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs a <see cref="TimelineDialogAsset"/>.</summary>
public class TimelineDialogClipBehaviour : PlayableBehavior
{
    [NotAuthored] public SceneObject? followObj;
    [NotAuthored] public TimelineDialogContext? dialogContext;

    private bool playStart;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        playStart = true;
        TimelineBubbles.Show(followObj, dialogContext);
    }

    public override void OnPause(Playable playable, PlayableFrame frame)
    {
        if (playStart) TimelineBubbles.Hide(followObj);
    }
}
