using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

public enum AnimatorParameterKind { Float, Int, Bool, Trigger }

public enum AnimatorCompare { If, IfNot, Greater, Less, Equal, NotEqual }

/// <summary>The states of an animated figure, the clip of each state, and the transitions between them.</summary>
public sealed class AnimatorController : DataAsset
{
    /// <summary>There is only one layer; its name is part of the full name of a state.</summary>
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

    /// <summary>A transition is taken when all its conditions hold and its time has come.</summary>
    [Authored]
    public sealed class Transition
    {
        public string To = "";
        public List<Condition> When = [];
        /// <summary>The earliest time, in lengths of the clip; below 0, the transition may happen at any time.</summary>
        public float After = -1;
        /// <summary>How long the fade into the next state takes, in seconds.</summary>
        public float Fade = 0.1f;
    }

    [Authored]
    public sealed class State
    {
        public string Name = "";
        public AnimationClip? Clip;
        public float Speed = 1;
        /// <summary>The parameter that the speed is multiplied by; "" for none.</summary>
        public string SpeedParameter = "";
        public List<StateBehavior> Behaviors = [];
        public List<Transition> Transitions = [];

        public int NameHash => Animator.StringToHash(Name);
        public int FullPathHash => Animator.StringToHash($"{Layer}.{Name}");
    }

    public List<Parameter> Parameters = [];
    /// <summary>All states. The animator begins in the first one.</summary>
    public List<State> States = [];
    /// <summary>Transitions that are checked in every state, before the state's own.</summary>
    public List<Transition> FromAnyState = [];

    /// <summary>The clips, in the order of the states.</summary>
    public IReadOnlyList<AnimationClip> AnimationClips => States.Where(state => state.Clip != null).Select(state => state.Clip!).Distinct().ToList();
}
