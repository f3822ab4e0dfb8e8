using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The size of the board, its position on the screen and its sorting order.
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

    /// <summary>The length of a board pixel in world units.</summary>
    public float contentScale => _contentScale;

    /// <summary>Fits the board into a widget of the battle screen, and again whenever the size of the window changes.</summary>
    public void FixBoardIntoArea(Widget mapArea)
    {
        _mapArea = mapArea;
        FixBoardIntoRect(mapArea.Transform.Position, mapArea.width, mapArea.height);
    }

    /// <summary>Fits the board into an area of the battle screen.</summary>
    /// <param name="center">The center of the area in world coordinates.</param>
    /// <param name="width">The width in design pixels.</param>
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

    // The widgets are laid out at the end of the frame in which the window was resized, so the board must wait for the next frame.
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

    /// <summary>Scales the background image to the width of the screen.</summary>
    public void SetBgSize()
    {
        if (ZUICamera.Instance.UICamera is not { } camera || camera == null) return;
        float width = bgSpriteView.Bounds.Size.X;
        if (width <= 0) return;
        var place = bgSpriteView.Transform;
        place.LocalScale *= 2 * camera.OrthographicSize * camera.Aspect / width;
        if (ZEraseManager.Instance.eraseController is not { mapLevelType: ZMapLevelType.NORMAL }) return;
        place.LocalScale += new Vector3(0.15f, 0.15f, 0);

        // In a tall window, the figures stand at the top of the screen, so the background is moved up with them.
        float rise = camera.OrthographicSize * Math.Max(0, 1 - camera.Aspect * DesignHeight / DesignWidth);
        place.Position = place.Parent!.Position + new Vector3(0, rise, 0);
    }

    public void ResetCheckerBoardScale(float scaleSize) => _content.LocalScale = new Vector3(_contentScale * scaleSize);

    /// <summary>Sets the sorting order of the whole board, and keeps the board directly above the top panel.</summary>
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
