/*
 * Plays the opening of the game in a GameStage set up for a new player. The first step starts the
 * tutorial by name, and the later ones wait for objects of the story or click them through
 * StoryHand. Each relies on what the steps before have brought up, so they must run in order.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Runs the opening of the game from the first puzzle on. It can be played.</summary>
public sealed class GateScene : VisualScene
{
    private GameStage _game = null!;

    public override string About => "the scene at the gate, the army's battle, and the guide's first steps in the town";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("the camera glides", static () => GameStage.Call("TutorialUtil", "CheckNewPlayerAndStartTutorial"), 1.5f),
        new("bubbles", static () => { }, 3),
        new("talk", static () => StoryHand.Await("DialogBox(Clone)")),
        new("the gate opens, a choice", static () => StoryHand.ReadUntil("bold"), 2),
        new("ready", static () =>
        {
            // The choice is made first; then the dialogue is read on until the prompt appears,
            // which the next step clicks.
            StoryHand.Click("bold");
            StoryHand.ReadUntil("prompt");
        }),
        new("fire", static () => StoryHand.Click("prompt/box/fire"), 0.45f),
        new("the first band falls", static () => { }, 3.5f),
        new("the hero stands", static () => StoryHand.Await("SpeechBubble(Clone)")),
        new("the guide", static () => StoryHand.ReadUntil("spot"), 1),
        new("the list", static () => StoryHand.Click("bottom/build"), 1),
    ];

    public override void Build() => _game = new GameStage(isNewPlayer: true);

    public override void Close() => _game.Dispose();
}
