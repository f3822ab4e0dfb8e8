using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// How large the board is, and where it stands among all that is drawn.
public partial class ZEraseMapBoard
{
    private const float DesignWidth = 1080, DesignHeight = 1920;

    private Transform _content = null!;
    private SpriteRenderer bgSpriteView = null!;
    private Panel? topPanel;
    private Widget? _mapArea;
    private bool _isMisfit;
    private int _resizedIn;
    private float _contentScale = 1;
    private Vector3 _contentBasePos;

    /// <summary>Units of the world for a pixel of the board.</summary>
    public float contentScale => _contentScale;

    /// <summary>Keeps the board in the place that the battle's screen has for it, also when the window's size changes.</summary>
    public void FixBoardIntoArea(Widget mapArea)
    {
        _mapArea = mapArea;
        FixBoardIntoRect(mapArea.Transform.Position, mapArea.width, mapArea.height);
    }

    /// <summary>Puts the board into the place that the battle's screen has for it.</summary>
    /// <param name="center">In the world.</param>
    /// <param name="width">In pixels of the design.</param>
    public void FixBoardIntoRect(Vector3 center, int width, int height)
    {
        if (UIManager.instance is not { } ui || ZUICamera.Instance.UICamera is not { } camera || camera == null) return;
        var screen = camera.WorldToScreen(center);
        var safe = ui.GetSafeArea();
        float middle = screen.Y - (UIManager.CalculateSafeAreaTopOffset(safe) - UIManager.CalculateSafeAreaBottomOffset(safe)) * 0.5f;
        int halfWidth = width / 2, halfHeight = height / 2;
        var lowerLeft = camera.ScreenToWorld(new Vector3(screen.X - halfWidth, middle - halfHeight, 1));
        var upperRight = camera.ScreenToWorld(new Vector3(screen.X + halfWidth, middle + halfHeight, 1));

        var size = upperRight - lowerLeft;
        _contentScale = Math.Min(size.Y / ZEraseDefine.mapHeightInPixel, size.X / ZEraseDefine.mapWidthInPixel);
        _content.LocalScale = new Vector3(_contentScale * Math.Min(Screen.Width / DesignWidth, Screen.Height / DesignHeight));
        SetBgSize();
        _content.Position = new Vector3((lowerLeft + upperRight).XY() / 2, _content.Position.Z);
        _contentBasePos = _content.LocalPosition;
    }

    // The screen is laid out anew at the end of the frame in which the window changed.
    protected void OnLateFrame()
    {
        if (!_isMisfit || _isMoving || _resizedIn == Time.FrameCount || _mapArea == null) return;
        _isMisfit = false;
        FixBoardIntoArea(_mapArea);
        ZGestureRecognizer2d.FitScreen();
    }

    protected void OnActivated() => Screen.Resized += OnResized;

    protected void OnDeactivated() => Screen.Resized -= OnResized;

    private void OnResized() => (_isMisfit, _resizedIn) = (true, Time.FrameCount);

    /// <summary>Makes the picture behind the board as wide as the screen.</summary>
    public void SetBgSize()
    {
        if (ZUICamera.Instance.UICamera is not { } camera || camera == null) return;
        float width = bgSpriteView.Bounds.Size.X;
        if (width <= 0) return;
        var place = bgSpriteView.Transform;
        place.LocalScale *= 2 * camera.OrthographicSize * camera.Aspect / width;
        if (ZEraseManager.Instance.eraseController is not { mapLevelType: ZMapLevelType.NORMAL }) return;
        place.LocalScale += new Vector3(0.15f, 0.15f, 0);

        // In a tall window the figures stand at the top, and the field goes up with them.
        float rise = camera.OrthographicSize * Math.Max(0, 1 - camera.Aspect * DesignHeight / DesignWidth);
        place.Position = place.Parent!.Position + new Vector3(0, rise, 0);
    }

    public void ResetCheckerBoardScale(float scaleSize) => _content.LocalScale = new Vector3(_contentScale * scaleSize);

    /// <summary>Draws the whole board at one place among the panels, just above the top one.</summary>
    public void SetOrderLayer(int orderLayer)
    {
        if (orderLayer < 1) return;
        var group = GetComponent<SortingGroup>() ?? AddComponent<SortingGroup>();
        group.SortingOrder = orderLayer;
        topPanel = FindTopPanel();
        if (topPanel != null) topPanel.onRenderQueueChanged += FollowTopPanel;
    }

    protected void OnObjectDestroyed()
    {
        if (topPanel != null) topPanel.onRenderQueueChanged -= FollowTopPanel;
    }

    private void FollowTopPanel(Panel panel) => GetComponent<SortingGroup>()!.SortingOrder = panel.startingRenderQueue + 1;

    private static Panel? FindTopPanel()
    {
        if (PopupFacade.instance?.GetTopView() is not { } view) return null;
        var top = view.mainPanel;
        foreach (var panel in view.panels)
            if (top == null || panel.depth > top.depth && panel.SceneObject.ActiveInHierarchy)
                top = panel;
        return top;
    }
}
