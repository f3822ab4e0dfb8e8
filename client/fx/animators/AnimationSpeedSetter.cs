using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays clips at another frame rate than their own.</summary>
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
