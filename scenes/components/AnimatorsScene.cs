/*
 * Builds four places in the grid, each with animations that a small component starts, times or
 * reports. Nearly all movement comes from Swing, which makes a short clip that goes to a value and
 * back. Objects whose components need their settings at the start are made inactive, filled in and
 * then activated. What should wait for the second step is registered with Later.
 */
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows components that start, time and report the animations of others.</summary>
public sealed class AnimatorsScene : ComponentGrid
{
    public override string About => "animators and clips that are started, timed and reported by small components";

    protected override void AddPlaces()
    {
        AddDancers();
        AddAnnouncer();
        AddWanderers();
        AddHoppers();
    }

    /// <summary>Adds three animators that change their state together. Each object shows which state it is in.</summary>
    private void AddDancers()
    {
        var place = Place("BatchAnimatorSingleStatePlayer", "AnimationStateChangeDispatcher");
        // One controller serves all three animators. The dispatcher in each state carries the
        // state's own name as its param, and StateColor picks the colour by it.
        var dances = new AnimatorController
        {
            States = [.. new[] { ("hop", "position.y", 0.6f), ("nod", "rotation.z", 60f) }.Select(dance => new AnimatorController.State
            {
                Name = dance.Item1, Clip = Swing(dance.Item2, dance.Item3), Behaviors = [new AnimationStateChangeDispatcher { param = dance.Item1 }],
            })],
        };
        var dancers = new Animator[3];
        for (int i = 0; i < dancers.Length; i++)
        {
            // The holder carries the offset of -1, 0 or 1. The dancer's own position is left to
            // the clip, whose curve begins and ends at 0.
            var holder = new SceneObject("holder").Transform;
            holder.SetParent(place, keepWorldPlacement: false);
            holder.LocalPosition = new Vector3(i - 1, 0, 0);
            var dancer = Picture(holder, "art/pieces/bell", 0, 0, 0.7f);
            dancer.AddComponent<StateColor>();
            (dancers[i] = dancer.AddComponent<Animator>()).Controller = dances;
        }
        // Inactive until its fields are set, so that it does not start without animators or a
        // first state.
        var leader = new SceneObject("leader", active: false).AddComponent<BatchAnimatorSingleStatePlayer>();
        leader.anis = dancers;
        leader.initStateName = "hop";
        leader.needRandom = true;
        leader.SceneObject.SetActive(true);
        // With the change from hop to nod, the dancers should also turn from white to the cold
        // colour.
        Later(() => leader.SwitchState("nod"));
    }

    /// <summary>Adds a clip that reports its end. Then another piece is shown.</summary>
    private void AddAnnouncer()
    {
        var shown = Picture(Place("AnimationAction"), "art/pieces/skull", 0, 0);
        // The new sprite shows that the end of the clip was reported.
        shown.AddComponent<AnimationAction>().OnShowFinished = () => shown.GetComponent<SpriteRenderer>()!.Sprite = Piece("leaf");
        var clip = Swing("rotation.z", 90);
        clip.Name = "show";
        // Swing makes looping clips. This one must end, since its end is what is shown.
        clip.Wrap = ClipWrap.Once;
        // Placed at the very end of the clip, at 0.5 seconds. The function is found by name, so
        // the constant must match the method in AnimationAction.
        clip.Events = [new() { Time = clip.Length, Call = AnimationAction.ShowFinishedFunctionName }];
        var player = shown.AddComponent<ClipPlayer>();
        player.Add(clip);
        Later(() => player.Play("show"));
    }

    /// <summary>Adds two moths that fly back and forth, with a pause between two flights.</summary>
    private void AddWanderers()
    {
        var place = Place("RandomWalkInXYPlane");
        // The two states hand over to each other in a circle: walking fires "rest", which leads to
        // resting, and resting fires "walk", which leads back.
        var manners = new AnimatorController
        {
            Parameters = [new() { Name = "rest", Kind = AnimatorParameterKind.Trigger }, new() { Name = "walk", Kind = AnimatorParameterKind.Trigger }],
            States =
            [
                new()
                {
                    // The nextStates of both behaviors name triggers, not states: "rest" is the
                    // parameter in the transition's condition, while the state is called
                    // "resting".
                    Name = "walking", Transitions = [new() { To = "resting", When = [new() { Parameter = "rest" }] }],
                    Behaviors = [new RandomWalkInXYPlane { walkTime = 1.5f, walkRange = 0.8f, walkSpeed = 1.5f, turnSpeed = 360, nextStates = ["rest"] }],
                },
                new()
                {
                    Name = "resting", Transitions = [new() { To = "walking", When = [new() { Parameter = "walk" }] }],
                    Behaviors = [new RandomWaitForSecondState { minWaitTime = 0.2f, maxWaitTime = 0.6f, nextStates = ["walk"] }],
                },
            ],
        };
        var animators = new Animator[2];
        for (int i = 0; i < animators.Length; i++)
            (animators[i] = Picture(place, "art/pieces/moth", 0, 0, 0.6f).AddComponent<Animator>()).Controller = manners;
        // Gets the names of both states, so that the moths need not begin alike.
        var start = place.AddComponent<AnimatorRandomPlayer>();
        (start.anis, start.stateNames) = (animators, ["walking", "resting"]);
    }

    private void AddHoppers()
    {
        // Stays inactive until the clips, the order and the speed are set at the end of this
        // method.
        var hopper = Picture(Place("AnimationHelper"), "art/pieces/bell", 0, 0, active: false);
        var player = hopper.AddComponent<ClipPlayer>();
        // AnimationHelper decides what plays and when, so the player must not begin by itself.
        player.PlayAutomatically = false;
        foreach (var (name, member, to) in new[] { ("hop", "position.y", 0.8f), ("nod", "rotation.z", 40f) })
        {
            var clip = Swing(member, to);
            (clip.Name, clip.Wrap) = (name, ClipWrap.Once);
            // Once instead of Loop lets each clip end, so that the next in the row can follow.
            player.Add(clip);
        }
        // These names must be those of the clips added above. A clip may appear more than once, as
        // "hop" does.
        var turns = hopper.AddComponent<AnimationHelper>();
        (turns.states, turns.delayTime) = (["hop", "nod", "hop"], 0.2f);
        // Changes the pace of "nod" only; "hop" has no entry.
        var pace = hopper.AddComponent<AnimationSpeedSetter>();
        (pace.ani, pace.groups) = (player, [new() { state = "nod", fps = 30 }]);
        hopper.SetActive(true);
    }

    /// <summary>
    /// The value runs from 0 to the given one at 0.25 seconds and back to 0 at 0.5, so a loop has
    /// no jump. Each call returns a new clip, so callers can change its name and wrap without
    /// affecting another.
    /// </summary>
    private static AnimationClip Swing(string member, float to) => new()
    {
        Length = 0.5f,
        Wrap = ClipWrap.Loop,
        Curves = [new() { Member = member, Values = new AnimationCurve(new() { Time = 0 }, new() { Time = 0.25f, Value = to }, new() { Time = 0.5f }) }],
    };

    /// <summary>Shows in which state the animator of its object is.</summary>
    private sealed class StateColor : Component, IAnimationStateChangeTarget
    {
        /// <summary>
        /// Any param other than "hop" gives the cold colour, so a third state would look like
        /// "nod".
        /// </summary>
        public void OnAnimationEnter(int animationHash, float normalizedTime, string param) =>
            GetComponent<SpriteRenderer>()!.Color = param == "hop" ? Color.White : UiKit.Cold;

        public void OnAnimationExit(int animationHash, string param)
        {
        }
    }
}
