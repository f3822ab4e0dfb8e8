using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Puzzle.Core.View;

namespace Cinderhold;

/// <summary>
/// An overlay that passes the release of a finger on to the controls beneath it. It stays up when the release picked a
/// battle item or a group of foes, and hides itself otherwise.
/// </summary>
public class ItemUsePost : Component, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Raised when the overlay has hidden itself.</summary>
    [NotAuthored] public Action? OnPassEvent;

    /// <summary>Takes the press: a release is only reported to the element that did.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
    }

    public void OnPointerUp(PointerEvent pointer) =>
        PassEvent<IPointerUpHandler>(pointer, static (handler, told) => handler.OnPointerUp(told));

    public void PassEvent<T>(PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        var hits = new List<PointerHit>();
        PointerEvents.RaycastAll(pointer, hits);
        foreach (var hit in hits)
        {
            // The overlay is not always the topmost hit, and must never pass the release to itself.
            if (hit.SceneObject is not { } target || target == pointer.Hit.SceneObject || target == SceneObject) continue;
            if (target.Name == "BattleItemClick")
            {
                if (target.GetComponent<UIEventListener>() is not { } item) return;
                item.OnPointerClick(pointer);
                PointerEvents.Send(target, pointer, call);
                return;
            }
            if (target.Transform.Parent is { Name: "npcGroupClick" } parent)
            {
                if (parent.GetComponent<UIEventListener>() is not { } group) return;
                group.OnPointerDown(pointer);
                group.OnPointerUp(pointer);
                PointerEvents.Send(target, pointer, call);
                return;
            }
            PointerEvents.Send(target, pointer, call);
        }
        SceneObject.SetActive(false);
        OnPassEvent?.Invoke();
    }
}
