using System.Collections.Generic;
using System.Threading;

namespace Cinderhold;

public enum PopupQueueMode
{
    /// <summary>The popup opens at once, whatever others are open.</summary>
    NoQueue = 0,
    QueueBack = 1,
    QueueFront = 2,
    /// <summary>The popup opens at once; the current one closes for it and opens again afterwards.</summary>
    QueueFrontShow = 3,
}

/// <summary>The popups that are shown after the current one has closed.</summary>
public class PopupQueue
{
    private readonly List<IPopupView> _views = [];
    private readonly Lock _lock = new();

    public int Count => _views.Count;

    public void AddToFront(IPopupView view)
    {
        lock (_lock) _views.Insert(0, view);
    }

    public void AddToBack(IPopupView view)
    {
        lock (_lock) _views.Add(view);
    }

    /// <summary>Removes the first popup from the queue and returns it; null if the queue is empty.</summary>
    public IPopupView? Unshift()
    {
        lock (_lock)
        {
            if (_views.Count == 0) return null;
            var first = _views[0];
            _views.RemoveAt(0);
            return first;
        }
    }

    /// <summary>Removes a popup from the queue. Returns false if it was not in the queue.</summary>
    public bool Remove(IPopupView view)
    {
        lock (_lock) return _views.Remove(view);
    }

    public void Clear()
    {
        lock (_lock) _views.Clear();
    }
}
