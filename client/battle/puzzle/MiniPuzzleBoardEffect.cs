using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

public enum MiniPuzzleBoardEffectType
{
    None = 0,
    Animation = 1,
    Particle = 2,
}

/// <summary>Whether an effect starts after the previous one or at the same time.</summary>
public enum MiniPuzzleBoardEffectQueueType
{
    Append = 0,
    Join = 1,
}

/// <summary>An effect on the board of the scripts' puzzle.</summary>
[Authored]
public class MiniPuzzleBoardEffect
{
    public MiniPuzzleBoardEffectType type;
    public MiniPuzzleBoardEffectQueueType insertPlayType;
    public string particleName = "";
    public AnimationClip? animationClip;
    public List<SceneObject> parameters = [];

    /// <summary>The duration in seconds.</summary>
    public float duration;
}
