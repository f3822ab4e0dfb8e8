using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets an object with a collider drag a <see cref="PageView"/>, like the view's draggable area.</summary>
public class UIDragPageView : DragForwarder<PageView>
{
    public PageView? pageView;

    protected override PageView? Target { get => pageView; set => pageView = value; }

    protected override void Press(PageView target, bool pressed) => target.OnPress(SceneObject, pressed);

    private void OnDrag(Vector2 delta) => RunningTarget?.OnDrag(SceneObject, delta);
    private void OnDragEnd() => RunningTarget?.OnDragEnd(SceneObject);
}
