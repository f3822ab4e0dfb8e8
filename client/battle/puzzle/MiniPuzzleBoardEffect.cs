using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

public enum MiniPuzzleBoardEffectType
{
    None = 0,
    Animation = 1,
    Particle = 2,
}

/// <summary>Whether an effect follows the one before or plays along with it.</summary>
public enum MiniPuzzleBoardEffectQueueType
{
    Append = 0,
    Join = 1,
}

/// <summary>Something that scripts show on their puzzle's board.</summary>
[Authored]
public class MiniPuzzleBoardEffect
{
    public MiniPuzzleBoardEffectType type;
    public MiniPuzzleBoardEffectQueueType insertPlayType;
    public string particleName = "";
    public AnimationClip? animationClip;
    public List<SceneObject> parameters = [];

    /// <summary>In seconds.</summary>
    public float duration;
}
