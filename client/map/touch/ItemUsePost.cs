using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Puzzle.Core.View;

namespace Cinderhold;

/// <summary>
/// An overlay that passes the release of a finger to the controls below it. It stays visible if the finger has selected a battle
/// item or a group of enemies, and is hidden otherwise.
/// </summary>
public class ItemUsePost : Component, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Raised when the overlay was hidden.</summary>
    [NotAuthored] public Action? OnPassEvent;

    /// <summary>
    /// Must exist although it does nothing, since a release is only reported to the element that has handled the press.
    /// </summary>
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
            // The overlay is not always the first hit, and must not pass the release to itself.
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
