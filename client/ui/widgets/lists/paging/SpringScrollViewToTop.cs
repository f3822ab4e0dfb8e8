using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Moves the content of the scroll view on the same object back to a fixed position after each drag, if the content is shorter than
/// the view.
/// </summary>
public class SpringScrollViewToTop : Component
{
    public Vector3 targetPosition;
    public float strength = 8;

    private ScrollView _scrollView = null!;
    private Panel _panel = null!;

    public void OnDragFinish()
    {
        if (_panel.GetViewSize().Y > _scrollView.bounds.Size.Y && _scrollView.AfterDrag != DragEffect.None)
            SpringPanel.Begin(_scrollView.SceneObject, targetPosition, strength);
    }

    private void OnFirstFrame()
    {
        _scrollView = GetComponent<ScrollView>()!;
        _panel = _scrollView.panel;
        _scrollView.DragEnded += OnDragFinish;
    }
}
