using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

public enum AnimatorParameterKind { Float, Int, Bool, Trigger }

public enum AnimatorCompare { If, IfNot, Greater, Less, Equal, NotEqual }

/// <summary>The states of a figure, what it plays in each, and when it goes from one to another.</summary>
public sealed class AnimatorController : DataAsset
{
    /// <summary>All states lie on one layer; it is part of a state's full name.</summary>
    public const string Layer = "Base Layer";

    [Authored]
    public sealed class Parameter
    {
        public string Name = "";
        public AnimatorParameterKind Kind;
        public float Value;

        public int NameHash => Animator.StringToHash(Name);
    }

    [Authored]
    public sealed class Condition
    {
        public string Parameter = "";
        public AnimatorCompare Is;
        public float Than;
    }

    /// <summary>Taken when all its conditions hold; without any, when its moment has come.</summary>
    [Authored]
    public sealed class Transition
    {
        public string To = "";
        public List<Condition> When = [];
        /// <summary>Not before so many lengths of the clip; below 0 at any moment.</summary>
        public float After = -1;
        /// <summary>Seconds in which one pose turns into the other.</summary>
        public float Fade = 0.1f;
    }

    [Authored]
    public sealed class State
    {
        public string Name = "";
        public AnimationClip? Clip;
        public float Speed = 1;
        /// <summary>A number of the animator that the speed is multiplied by.</summary>
        public string SpeedParameter = "";
        public List<StateBehavior> Behaviors = [];
        public List<Transition> Transitions = [];

        public int NameHash => Animator.StringToHash(Name);
        public int FullPathHash => Animator.StringToHash($"{Layer}.{Name}");
    }

    public List<Parameter> Parameters = [];
    /// <summary>The first is the one it begins in.</summary>
    public List<State> States = [];
    /// <summary>Looked at in every state, before its own.</summary>
    public List<Transition> FromAnyState = [];

    /// <summary>In the order of the states.</summary>
    public IReadOnlyList<AnimationClip> AnimationClips => States.Where(state => state.Clip != null).Select(state => state.Clip!).Distinct().ToList();
}
