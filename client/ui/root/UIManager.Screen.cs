/*
 * Derives the interface's size and the region of each layer from the window. AdaptScreen is the
 * main path: AdaptResolution stores the window's size and computes uiWidth and uiHeight, FitLayers
 * sets the regions, and AdaptSafeAreaOffset follows if the top or bottom has an offset. A resize
 * or a change of UsesWholeWindow enters through AdaptToWindow, which undoes the column before it
 * takes the same path.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Fits the design of 1080 x 1920 to the window and keeps the interface out of notches.
public partial class UIManager
{
    private const int DesignWidth = 1080, DesignHeight = 1920;
    /// <summary>
    /// This is 1080 / 1920. The comparisons are strict, so a window of exactly 9 : 16 is not wide.
    /// </summary>
    private const float WidestPortrait = 0.5625f;
    /// <summary>
    /// The first depth lies above effectLayer's 99999, the second between uiLayer's 1 and
    /// guideLayer's 99998.
    /// </summary>
    private const int SafeAreaOnTop = 99999999, SafeAreaAtBottom = 999;

    public static Rect cameraViewRect;
    public static float orthographicSize;
    public static bool differentResolution;

    public int uiWidth, uiHeight;
    public int screenWidth, screenHeight;
    [NotAuthored] public int offsetHeight;
    private int notchHeight;
    private TextureWidget? _safeAreaTopTexture, _safeAreaBottomTexture;

    /// <summary>Corrected safe areas of devices that report a wrong one.</summary>
    private readonly Dictionary<string, float> safeAreaDic = new()
    {
        ["iPhone15,2"] = 145,
        ["iPhone15,3"] = 145,
        ["iPhone15,4"] = 145,
        ["iPhone15,5"] = 145,
        ["iPhone16,1"] = 145,
        ["iPhone16,2"] = 145,
    };

    public bool IsHeightFit => (float)Screen.Width / Screen.Height > WidestPortrait;
    /// <summary>
    /// Setting an offset moves nothing by itself. The layers follow when AdaptSafeAreaOffset next
    /// runs.
    /// </summary>
    public int SafeAreaTopOffset { get => notchHeight; set => notchHeight = value; }
    public int SafeAreaBottomOffset { get; set; }
    public bool NeedAdaptSafeAreaOffset => notchHeight >= 1 || SafeAreaBottomOffset > 0;

    public void AdaptScreen()
    {
        AdaptResolution();
        OutputDeviceInfo();
        FitLayers();
        if (notchHeight > 0 || SafeAreaBottomOffset > 0) AdaptSafeAreaOffset();
    }

    public void AdaptResolution()
    {
        (screenWidth, screenHeight) = (Screen.Width, Screen.Height);
        // Both branches read IsWide, which uses the size stored just above.
        if (Settings.screenNotchType != 0) AdaptResolutionWithNotch();
        else AdaptResolutionWithoutNotch();
    }

    /// <summary>
    /// One side keeps the design's size and the other follows from the camera's aspect. In a wide
    /// window an aspect of 0.75 gives 1440 x 1920. In a narrow one 0.5 gives 1080 x 2160, less
    /// offsetHeight.
    /// </summary>
    public void AdaptResolutionWithoutNotch()
    {
        offsetHeight = Machine.Current.DeviceModel.Contains("Pixel 2 XL") ? 84 : 0;
        if (IsWide)
        {
            uiWidth = (int)MathF.Round(uiCamera.Aspect * DesignHeight);
            FitColumn();
        }
        else (uiWidth, uiHeight) = (DesignWidth, (int)MathF.Round(DesignWidth / uiCamera.Aspect) - offsetHeight);
    }

    /// <summary>
    /// Takes the proportions from the safe area, though IsWide still judges the whole window. In a
    /// narrow window a safe area of 1200 x 2400 gives a height of 1080 / 0.5 = 2160.
    /// </summary>
    public void AdaptResolutionWithNotch()
    {
        var safe = Screen.SafeArea;
        offsetHeight = (int)safe.Height / 2;
        if (IsWide)
        {
            uiWidth = (int)MathF.Round(safe.Width / safe.Height * DesignHeight);
            FitColumn();
        }
        else (uiWidth, uiHeight) = (DesignWidth, (int)MathF.Round(DesignWidth / (safe.Width / safe.Height)));
    }

    public void CalculateSafeAreaOffset()
    {
    }

    /// <summary>
    /// Logs the safe area as the device reports it, without the corrections of GetSafeArea. It runs
    /// after AdaptResolution so that the new uiWidth and uiHeight appear.
    /// </summary>
    public void OutputDeviceInfo()
    {
        var safe = Screen.SafeArea;
        D.warn("device info:screenWidth={0}, screenHeight={1}, safeWidth={2}, safeHeight={3}, aspect={4}, nw={5}, nh={6}, notchHeight={7}, model={8}",
            Screen.Width, Screen.Height, (int)safe.Width, (int)safe.Height, uiCamera.Aspect, uiWidth, uiHeight, notchHeight, Machine.Current.DeviceModel);
    }

    public void AdaptSafeAreaOffset()
    {
        foreach (var layer in Layers)
        {
            if (layer == null) continue;
            // The top edge moves down and the bottom edge up, hence the opposite signs. Both have
            // to be set before FitLayers reads them.
            layer.TopEdge.Offset = -notchHeight;
            layer.BottomEdge.Offset = SafeAreaBottomOffset;
        }
        FitLayers();
        SwitchSafeAreaLayerToTop();
        SetSafeAreaLayerActive(true);
        InitSafeAreaTopTexture();
        InitSafeAreaBottomTexture();
        // The textures have been found and fitted by now, but stay disabled until a caller enables
        // them.
        SetSafeAreaTextureEnable(false);
    }

    public void SwitchSafeAreaLayerToTop() => safeAreaLayer!.depth = SafeAreaOnTop;
    public void SwitchSafeAreaLayerToBottom() => safeAreaLayer!.depth = SafeAreaAtBottom;

    public void SetSafeAreaLayerActive(bool active)
    {
        // Without an offset the layer keeps its state, even if the call is meant to deactivate it.
        if ((notchHeight > 0 || SafeAreaBottomOffset > 0) && safeAreaLayer != null) safeAreaLayer.SceneObject.SetActive(active);
    }

    public void InitSafeAreaTopTexture()
    {
        _safeAreaTopTexture = safeAreaLayer!.Transform.Find("TopBG")?.GetComponent<TextureWidget>();
        // After a failed search the field is null, and SetSafeAreaTextureEnable passes over it.
        if (_safeAreaTopTexture == null) Log.Error("SafeAreaTopTexture Can't Find");
        else Fit(_safeAreaTopTexture, _safeAreaTopTexture.BottomEdge, -notchHeight);
    }

    public void InitSafeAreaBottomTexture()
    {
        _safeAreaBottomTexture = safeAreaLayer!.Transform.Find("BottomBG")?.GetComponent<TextureWidget>();
        if (_safeAreaBottomTexture == null) Log.Error("SafeAreaBottomTexture Can't Find");
        else Fit(_safeAreaBottomTexture, _safeAreaBottomTexture.TopEdge, SafeAreaBottomOffset);
    }

    public void SetSafeAreaTextureEnable(bool enable)
    {
        if (notchHeight < 1 && SafeAreaBottomOffset < 1) return;
        if (_safeAreaTopTexture != null) _safeAreaTopTexture.Enabled = enable;
        if (_safeAreaBottomTexture != null) _safeAreaBottomTexture.Enabled = enable;
    }

    public Rect GetSafeArea()
    {
        var safe = Screen.SafeArea;
        // The model name has to match exactly. Other devices keep the reported value.
        if (safeAreaDic.TryGetValue(Machine.Current.DeviceModel, out float yMin)) safe.YMin = yMin;
        return safe;
    }

    public static float CalculateSafeAreaTopOffset(Rect rect) => rect.YMin;
    /// <summary>
    /// The bottom offset is half of the upper inset: 145 gives 72.5.
    /// </summary>
    public static float CalculateSafeAreaBottomOffset(Rect rect) => rect.YMin * 0.5f;

    /// <summary>
    /// Does nothing unless differentResolution is set. Inactive cameras are included, so they are
    /// right when they are activated later, and the camera named ignoreCamera keeps its view.
    /// </summary>
    public static void FixCamera(SceneObject root, string ignoreCamera)
    {
        if (!differentResolution) return;
        foreach (var camera in root.GetComponentsInChildren<Camera>(includeInactive: true))
        {
            if (camera.Name == ignoreCamera) continue;
            camera.ViewportRect = cameraViewRect;
            if (camera.Orthographic) camera.OrthographicSize = orthographicSize;
        }
    }

    /// <summary>
    /// Built on every read, so it reflects the current fields. Entries can be null, which the loops
    /// check. topLayer and safeAreaLayer are not included.
    /// </summary>
    private Panel?[] Layers => [effectLayer, underUILayer, guideLayer, popLayer, uiLayer, sceneLayer, matchLayer];

    /// <summary>
    /// Sets the region of each layer to the visible area. Since the region belongs to the layer, widgets that are anchored to it
    /// move along with the layer, and a hidden layer stays hidden when the window is resized.
    /// </summary>
    private void FitLayers()
    {
        if (uiRoot == null) return;
        float height = uiRoot.ShownHeight, width = height * uiCamera.Aspect;
        foreach (var layer in Layers)
        {
            // A layer with anchors or clipping of its own keeps the region that it has.
            if (layer == null || layer.HasAnchors || layer.Clips) continue;
            layer.ClipMode = PanelClipping.BoundsOnly;
            // With a height of 2400, a top offset of -100 and a bottom offset of 40, the edges are
            // 1100 and -1160. The region is then 2260 high with its centre at -30.
            float top = height / 2 + layer.TopEdge.Offset, bottom = -height / 2 + layer.BottomEdge.Offset;
            layer.ViewArea = new(0, (top + bottom) / 2, width, top - bottom);
        }
    }

    /// <summary>Whether the camera of the interface uses the whole width of a wide window instead of the column in the middle.</summary>
    public bool UsesWholeWindow
    {
        get;
        set
        {
            // The whole layout runs again even if the value is the same, so uiCamera has to be set
            // before this is used.
            field = value;
            AdaptToWindow();
        }
    }

    private bool IsWide => (float)screenWidth / screenHeight > WidestPortrait;

    /// <summary>Limits the interface in a wide window to a column of 9 : 16 in the middle, with bars on both sides.</summary>
    private void FitColumn()
    {
        uiHeight = DesignHeight;
        SetFit(byHeight: true);
        // The whole window is still fitted by height, but the camera's region and the side bars
        // stay as AdaptToWindow left them.
        if (UsesWholeWindow) return;
        // A safe area of 1920 x 1080 gives a column of 608, about 0.317 of the width, which starts
        // at about 0.342.
        float column = MathF.Round((int)Screen.SafeArea.Height * WidestPortrait), part = column / (int)Screen.SafeArea.Width;
        uiCamera.ViewportRect = new Rect((1 - part) * 0.5f, 0, part, 1);
        if (uiSideRoot != null) uiSideRoot.SceneObject.SetActive(true);
    }

    /// <summary>Updates the layout after the player has resized the window.</summary>
    private void AdaptToWindow()
    {
        // Undoes what FitColumn set for the earlier size. A window that has become narrow does not
        // pass through FitColumn again and would keep the column and the bars.
        uiCamera.ViewportRect = new Rect(0, 0, 1, 1);
        SetFit(byHeight: false);
        if (uiSideRoot != null) uiSideRoot.SceneObject.SetActive(false);
        AdaptScreen();
    }

    private void SetFit(bool byHeight)
    {
        foreach (var root in (WidgetRoot?[])[uiRoot, uiSideRoot])
            if (root != null) (root.ShowsWholeHeight, root.ShowsWholeWidth) = (byHeight, !byHeight);
    }

    private static void Fit(TextureWidget filler, AnchorPoint anchor, int offset)
    {
        anchor.Offset = offset;
        // The anchors come first, because the collider is then fitted to the size that results
        // from them.
        filler.UpdateAnchors();
        filler.ResizeCollider();
    }
}
