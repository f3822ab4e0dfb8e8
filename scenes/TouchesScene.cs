/*
 * Logs input through a single component that reads the engine's input state in every frame, so
 * touches, pressed keys and typed text can be checked by hand.
 */
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Writes every touch and key to the console.</summary>
public sealed class TouchesScene : VisualScene
{
    public override string About => "touches and keys, written to the console as they come";
    public override void Build() => new SceneObject("teller").AddComponent<Teller>();

    private sealed class Teller : Component
    {
        private void OnFrame()
        {
            // A resting finger is left out, since it would add a line in every frame.
            foreach (var touch in Input.Touches)
                if (touch.Phase != TouchPhase.Stationary) Log.Info($"{touch.Phase} {touch.Position}");
            foreach (var key in Input.KeysPressed) Log.Info($"key {key}");
            if (Input.TypedText != "") Log.Info($"typed {Input.TypedText}");
        }
    }
}
