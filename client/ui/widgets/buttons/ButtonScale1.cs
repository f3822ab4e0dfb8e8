using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shrinks an object while a canvas element is pressed.</summary>
public class ButtonScale1 : PressScale, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler
{
    /// <summary>The object that shrinks. It is only used if <see cref="PressScale.tweenTarget"/> is not set.</summary>
    public SceneObject? target;
    public Vector3 hover = Vector3.One, pressed = new(0.9f);

    public void OnPointerDown() => TweenTo(pressed);
    public void OnPointerUp() => TweenTo(Vector3.One);

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer) => OnPointerDown();
    void IPointerUpHandler.OnPointerUp(PointerEvent pointer) => OnPointerUp();
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) => OnPointerUp();

    protected override void Begin()
    {
        if (tweenTarget == null && target != null) tweenTarget = target.Transform;
    }
}
