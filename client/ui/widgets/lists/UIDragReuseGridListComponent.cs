using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets an object with a collider scroll a grid list, like the list's draggable area.</summary>
public class UIDragReuseGridListComponent : DragForwarder<ReuseGridListComponent>
{
    public ReuseGridListComponent? gridListComponent;

    protected override ReuseGridListComponent? Target { get => gridListComponent; set => gridListComponent = value; }

    protected override void Press(ReuseGridListComponent target, bool pressed) => target.OnAreaPress(SceneObject, pressed);

    private void OnDragStart() => RunningTarget?.OnDragStart(SceneObject);
    private void OnDrag(Vector2 delta) => RunningTarget?.OnAreaDrag(SceneObject, delta);
    private void OnDragEnd() => RunningTarget?.OnDragEnd(SceneObject);
}
