/*
 * Keeps one shared root and prepares it in OnCreated: it computes the layout, hands the layers and
 * the camera to UIContainer, sets depths and subscribes to resizes. Static methods reach the
 * layers through _instance, so apart from those that check it, they need a created root. AddChild
 * does the common work of attaching objects to a layer. ResetStatic clears the shared state, after
 * which the next root to be created becomes the shared one.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The root of the interface, with its layers, its cameras and the resources that all screens share. It is kept when scenes change.
/// </summary>
public partial class UIManager : Component
{
    private static UIManager? _instance;

    /// <summary>The names of the objects that are kept when scripts clear the interface's layer.</summary>
    public static string[] UiLayerExcludeNames = ["LoadingComponent", "CommonPopupView"];

    public SceneObject? UpdatePanel, UpdateParent;
    public Panel? effectLayer, underUILayer, guideLayer, popLayer, sceneLayer, matchLayer, topLayer, safeAreaLayer;
    public Panel uiLayer = null!;
    public WidgetRoot? uiRoot, uiSideRoot;
    public CommonPopupView CommonPopup = null!;
    public Camera uiCamera = null!;
    public Camera? uiAttachCamera;

    private LoadingComponent? _loadingComponent;
    public static WidgetInput? uiEventSystem;

    public static UIManager? instance => _instance;
    public Camera? mainCamera => UIContainer.mainCamera;
    public LoadingComponent? loadingComponent => _loadingComponent;
    public SceneObject? GetUpdatePanel() => UpdatePanel;
    public SceneObject? GetUpdateParent() => UpdateParent;

    protected void OnCreated()
    {
        // Has to come before everything else, so that a second root neither replaces the layers in
        // UIContainer nor subscribes to resizes.
        if (_instance != null)
        {
            SceneObject.Destroy(); // the scene was loaded again, and the first root is kept
            return;
        }
        _instance = this;
        AdaptScreen();
        UIContainer.Initialize(uiRoot, effectLayer, guideLayer, popLayer, uiLayer, sceneLayer, uiCamera);
        // Effects lie above the guide, and both far above uiLayer at 1 and underUILayer at -1. The
        // other layers keep the depths they already have.
        if (effectLayer != null) effectLayer.depth = 99999;
        if (guideLayer != null) guideLayer.depth = 99998;
        uiLayer.depth = 1;
        if (underUILayer != null) underUILayer.depth = -1;
        SceneObject.KeepAcrossScenes();
        _loadingComponent = FindBelow(uiLayer.Transform, "LoadingComponent")?.GetComponent<LoadingComponent>();
        uiEventSystem = uiCamera.GetComponent<WidgetInput>();
        Screen.Resized += AdaptToWindow;
    }

    /// <summary>
    /// A second root that was turned away also gets here. It removes a handler that it never added,
    /// which leaves the first root's subscription in place, since a handler is matched by its
    /// object too.
    /// </summary>
    private void OnObjectDestroyed() => Screen.Resized -= AdaptToWindow;

    /// <summary>
    /// Forgets the root but does not destroy its object. The counts are cleared with it, since
    /// hides of the old layers would otherwise count against the new ones.
    /// </summary>
    public static void ResetStatic()
    {
        _instance = null;
        cameraViewRect = default;
        orthographicSize = 0;
        differentResolution = false;
        mainUIIsHide = false;
        uiEventSystem = null;
        _mainUIVisibleCount = 0;
        _sceneUIVisibleCount = 0;
        _popUIVisibleCount = 0;
        _mainUiState = 2;
    }

    public static void AddGuideChild(SceneObject? child, bool autoAnchor) => AddChild(_instance!.guideLayer, child, autoAnchor, updateNow: true);
    public static void AddUIChild(SceneObject? child, bool autoAnchor) => AddChild(_instance!.uiLayer, child, autoAnchor, updateNow: true);
    /// <summary>
    /// Unlike the two methods above, this leaves the new anchors to be applied later instead of
    /// updating them at once.
    /// </summary>
    public static void AddSceneChild(SceneObject? child, bool autoAnchor) => AddChild(_instance!.sceneLayer, child, autoAnchor, updateNow: false);

    public void ShowCommonPopupView(CommonPopupViewInitData initData)
    {
        // The view is activated first, so that it is already active when SetData runs.
        if (!CommonPopup.SceneObject.ActiveSelf) CommonPopup.SceneObject.SetActive(true);
        CommonPopup.SetData(initData);
    }

    public void HideCommonPopupView() => CommonPopup.SceneObject.SetActive(false);

    private static void AddChild(Panel? layer, SceneObject? child, bool autoAnchor, bool updateNow)
    {
        // A missing layer or child is ignored without a message.
        if (layer == null || child == null) return;
        WidgetMath.AddChildWithoutCreate(layer.SceneObject, child);
        if (!autoAnchor) return;
        // With autoAnchor the child must have an AnchoredRect. Offsets of zero on all four sides
        // then make it fill the layer.
        var rect = child.GetComponent<AnchoredRect>()!;
        rect.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
        if (updateNow) rect.UpdateAnchors();
    }

    /// <summary>
    /// Searches depth first and returns the first match, so an object deep under one child is found
    /// before a later sibling of that child. The starting transform itself is not compared, and
    /// null means that no name matched.
    /// </summary>
    private static SceneObject? FindBelow(Transform above, string name)
    {
        foreach (var child in above.Children)
            if (child.Name == name) return child.SceneObject;
            else if (FindBelow(child, name) is { } found) return found;
        return null;
    }
}
