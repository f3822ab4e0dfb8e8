using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays animation clips at a frame rate other than their own.</summary>
public class AnimationSpeedSetter : Component
{
    [Authored]
    public class AnimationSpeedGroup
    {
        public string state = "";
        public float fps = 30;
    }

    public AnimationSpeedGroup[] groups = [];
    public ClipPlayer? ani;

    private void OnFirstFrame()
    {
        if (ani == null) return;
        foreach (var group in groups)
            if (ani[group.state] is { } state) state.Speed = group.fps / state.Clip.FrameRate;
    }
}
