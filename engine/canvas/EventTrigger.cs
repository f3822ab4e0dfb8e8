using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

public enum PointerMoment { Enter, Exit, Down, Up, Click, BeginDrag, Drag, EndDrag }

/// <summary>Receives all pointer events of its element and passes them to the registered callbacks.</summary>
public class EventTrigger : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler,
    IBeginDragHandler, IDragHandler, IEndDragHandler
{
    [Authored]
    public sealed class Entry
    {
        public PointerMoment moment;
        public EngineEvent<PointerEvent> call = new();
    }

    [Authored] public List<Entry> Entries { get; set; } = [];

    public void AddListener(PointerMoment moment, Action<PointerEvent> listener)
    {
        var entry = Entries.Find(known => known.moment == moment);
        if (entry == null) Entries.Add(entry = new Entry { moment = moment });
        entry.call.AddListener(listener);
    }

    public virtual void OnPointerEnter(PointerEvent pointer) => Call(PointerMoment.Enter, pointer);
    public virtual void OnPointerExit(PointerEvent pointer) => Call(PointerMoment.Exit, pointer);
    public virtual void OnPointerDown(PointerEvent pointer) => Call(PointerMoment.Down, pointer);
    public virtual void OnPointerUp(PointerEvent pointer) => Call(PointerMoment.Up, pointer);
    public virtual void OnPointerClick(PointerEvent pointer) => Call(PointerMoment.Click, pointer);
    public virtual void OnBeginDrag(PointerEvent pointer) => Call(PointerMoment.BeginDrag, pointer);
    public virtual void OnDrag(PointerEvent pointer) => Call(PointerMoment.Drag, pointer);
    public virtual void OnEndDrag(PointerEvent pointer) => Call(PointerMoment.EndDrag, pointer);

    private void Call(PointerMoment moment, PointerEvent pointer)
    {
        for (int i = 0; i < Entries.Count; i++)
            if (Entries[i].moment == moment) Entries[i].call.Invoke(pointer);
    }
}
