/*
 * Turns the callbacks of the object's UIEventListener into target scales, while PressScale stores
 * the normal size and runs the tweens.
 */
using System.Numerics;
using Cinderhold.Engine;
using Puzzle.Core.View;

namespace Cinderhold;

/// <summary>Enlarges an object while the pointer is over it and while it is pressed.</summary>
public class ButtonScale : PressScale
{
    /// <summary>
    /// Factors of the normal size: an object of scale 2 grows to 2.2 under hover.
    /// </summary>
    public Vector3 hover = new(1.1f), pressed = new(1.05f);
    public bool IsSoundOn = true;

    public virtual void OnDown(SceneObject sender) => TweenTo(pressed);
    public virtual void OnUp(SceneObject sender) => TweenTo(Vector3.One);
    public virtual void onEnter(SceneObject sender) => TweenTo(hover);

    protected override void Begin()
    {
        var listener = UIEventListener.Get(SceneObject);
        listener.onDown = OnDown;
        listener.onUp = OnUp;
        listener.onEnter = onEnter;
        // Leaving restores the normal size even while the press is still held.
        listener.onExit = OnUp;
    }
}
