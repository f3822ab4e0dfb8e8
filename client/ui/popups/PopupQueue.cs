using System.Collections.Generic;
using System.Threading;

namespace Cinderhold;

public enum PopupQueueMode
{
    /// <summary>Shows at once, whatever else is there.</summary>
    NoQueue = 0,
    QueueBack = 1,
    QueueFront = 2,
    /// <summary>The one that is shown makes room, and comes back afterwards.</summary>
    QueueFrontShow = 3,
}

/// <summary>Popups that wait until the one before them is closed.</summary>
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

    /// <summary>The first one, which leaves the queue.</summary>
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

    /// <summary>False when it does not wait here.</summary>
    public bool Remove(IPopupView view)
    {
        lock (_lock) return _views.Remove(view);
    }

    public void Clear()
    {
        lock (_lock) _views.Clear();
    }
}
