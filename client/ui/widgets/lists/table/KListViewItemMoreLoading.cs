using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The last row of a list, which requests more data when it becomes visible, and shows a spinner meanwhile.</summary>
public class KListViewItemMoreLoading : ViewListItem
{
    public enum State { Normal, Loading }

    private const float SpinInterval = 0.025f, DegreesPerSecond = 180;

    public static new string TypeName = "KListViewItemMoreLoading";

    public SceneObject loading = null!;

    /// <summary>Loading starts when this widget is visible in <see cref="panel"/>.</summary>
    public Widget icoLoad = null!;

    public Panel panel = null!;

    private State currentState;
    private bool showTween;

    /// <summary>Raised once whenever loading starts.</summary>
    public event Action? clickItemHandler;

    public override string Type => TypeName;

    public State state
    {
        get => currentState;
        set
        {
            currentState = value;
            if (value != State.Normal) return;
            showTween = false;
            CancelCalls(nameof(UpdateLoading));
        }
    }

    public void SetLoadingPositionX(float x) => loading.Transform.LocalPosition = new Vector3(x, -25, 0);
    public void ClickItem() => state = State.Loading;
    public bool ReachLoadMore() => panel.IsVisible(icoLoad);
    public void UpdateLoading() => loading.Transform.Rotate(new Vector3(0, 0, SpinInterval * DegreesPerSecond));

    private void OnFrame()
    {
        if (currentState == State.Normal)
        {
            if (ReachLoadMore()) state = State.Loading;
        }
        else if (!showTween)
        {
            CancelCalls(nameof(UpdateLoading));
            CallLater(nameof(UpdateLoading), 0, SpinInterval);
            // This must be set before the event is raised, since a handler that already has the data resets it.
            showTween = true;
            clickItemHandler?.Invoke();
        }
    }
}
