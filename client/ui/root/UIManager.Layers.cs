/*
 * Controls which layers can be seen and when the model camera renders. The main, under and popup
 * layers are hidden by moving them away, while the scene layer is deactivated. Forced calls for
 * the main layer go through SwitchMainUI, which deactivates it and leaves the count alone, so the
 * two ways of hiding are independent. The counts are static and outlive a manager until
 * ResetStatic clears them.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

// Hides and shows whole layers. The calls are counted: a layer is visible again after as many calls to show it as to hide it.
public partial class UIManager
{
    private static int _mainUIVisibleCount, _mainUiState = 2, _sceneUIVisibleCount, _popUIVisibleCount;
    /// <summary>
    /// SwitchMainUI sets this for forced hiding, whereas mainUIVisible goes by the count alone.
    /// </summary>
    public static bool mainUIIsHide;

    private Action? _beforeShowMainUI, _beforeHideMainUI;
    private Camera? _ui3dModelCamera;
    private int _ui3dModelCameraUseCount;

    public event Action beforeShowMainUI { add => _beforeShowMainUI += value; remove => _beforeShowMainUI -= value; }
    public event Action beforeHideMainUI { add => _beforeHideMainUI += value; remove => _beforeHideMainUI -= value; }

    public static bool mainUIVisible => _mainUIVisibleCount == 0;
    /// <summary>A state that the scripts store. The client does not use it.</summary>
    public static int mainUIState { get => _mainUiState; set => _mainUiState = value; }
    public static bool MainUIIsHide() => mainUIIsHide;

    public static void HideMainUI(bool isForce = false)
    {
        if (isForce)
        {
            SwitchMainUI(hide: true);
            return;
        }
        // The first of several nested hides notifies the listeners, while the layer is still in
        // place, and moves it. Later ones just raise the count.
        if (_mainUIVisibleCount == 0)
        {
            _instance!._beforeHideMainUI?.Invoke();
            _instance.uiLayer.Transform.LocalPosition = UIConst.UI_LAYER_INVISIBLE_POSITION;
        }
        _mainUIVisibleCount++;
    }

    public static void ShowMainUI(bool isForce = false)
    {
        if (isForce)
        {
            SwitchMainUI(hide: false);
            return;
        }
        // Each call has to answer an earlier HideMainUI. After two hides the count is 2: the first
        // show lowers it to 1 and returns, the second reaches 0 and moves the layer back.
        if (--_mainUIVisibleCount != 0) return;
        _instance!._beforeShowMainUI?.Invoke();
        _instance.uiLayer.Transform.LocalPosition = UIConst.UI_LAYER_VISIBLE_POSITION;
    }

    /// <summary>
    /// Differs from HideMainUI(true) in that it also moves the layer and notifies the listeners.
    /// Without a manager or a layer it does nothing.
    /// </summary>
    public static void ForceHideMainUI()
    {
        if (!SwitchMainUI(hide: true)) return;
        _instance!.uiLayer.Transform.LocalPosition = UIConst.UI_LAYER_INVISIBLE_POSITION;
        _instance._beforeHideMainUI?.Invoke();
    }

    public static void ForceShowMainUI()
    {
        if (!SwitchMainUI(hide: false)) return;
        _instance!.uiLayer.Transform.LocalPosition = UIConst.UI_LAYER_VISIBLE_POSITION;
        _instance._beforeShowMainUI?.Invoke();
    }

    /// <summary>
    /// Drops all pending hides without notifying the listeners. The layer ends up active even if a
    /// forced hide had deactivated it.
    /// </summary>
    public static void ResetMainUIVisible()
    {
        _mainUIVisibleCount = 0;
        var layer = _instance!.uiLayer;
        layer.SceneObject.SetActive(false);
        layer.Transform.LocalPosition = UIConst.UI_LAYER_VISIBLE_POSITION;
        layer.SceneObject.SetActive(true);
    }

    /// <summary>Deactivates the main screen, if it exists.</summary>
    public static void HideMainUI2() => SceneObject.Find("MainUI(Clone)")?.SetActive(false);

    /// <summary>
    /// This pair is not counted: one show undoes any number of hides.
    /// </summary>
    public static void HideUnderUILayer() => Move(_instance!.underUILayer, UIConst.UI_LAYER_INVISIBLE_POSITION);
    public static void ShowUnderUILayer() => Move(_instance!.underUILayer, UIConst.UI_LAYER_VISIBLE_POSITION);

    public static void HideSceneUI()
    {
        if (_sceneUIVisibleCount == 0) _instance!.sceneLayer!.SceneObject.SetActive(false);
        _sceneUIVisibleCount++;
    }

    public static void ShowSceneUI()
    {
        if (--_sceneUIVisibleCount == 0) _instance!.sceneLayer!.SceneObject.SetActive(true);
    }

    public static void ResetSceneUIVisible()
    {
        _sceneUIVisibleCount = 0;
        _instance!.sceneLayer!.SceneObject.SetActive(true);
    }

    public static void HidePopUI()
    {
        // The popup layer has its own pair of positions with z = 0, unlike the main layer, which
        // lies at z = 5100.
        if (_popUIVisibleCount == 0) Move(_instance!.popLayer, UIConst.INVISIBLE_POSITION);
        _popUIVisibleCount++;
    }

    public static void ShowPopUI()
    {
        if (--_popUIVisibleCount == 0) Move(_instance!.popLayer, UIConst.VISIBLE_POSITION);
    }

    public static void ResetPopUIVisible()
    {
        _popUIVisibleCount = 0;
        Move(_instance!.popLayer, UIConst.VISIBLE_POSITION);
    }

    /// <summary>The camera that draws 3D models for the interface.</summary>
    public Camera? ui3dModelCamera
    {
        get
        {
            // The search is repeated while the field equals null, so a camera that appears later
            // is still found.
            if (_ui3dModelCamera == null) _ui3dModelCamera = SceneObject.Find("SceneExtraContext/UI3DModelCamera")?.GetComponent<Camera>();
            return _ui3dModelCamera;
        }
    }

    /// <summary>
    /// Returns the texture to which the model camera renders. The camera is active until every user has returned the texture.
    /// </summary>
    public RenderTexture? RetriveUI3dModelCameraTexture()
    {
        // Counted even if no camera is found and null is returned, so every call needs its own
        // release.
        _ui3dModelCameraUseCount++;
        if (ui3dModelCamera is not { } camera || camera == null) return null;
        if (!camera.Enabled) camera.Enabled = true;
        return camera.TargetTexture;
    }

    public void ReleaseUI3dModelCameraTexture(RenderTexture? texture)
    {
        // A surplus release is ignored, which keeps the count from falling below zero and
        // upsetting the next user.
        if (_ui3dModelCameraUseCount < 1) return;
        if (--_ui3dModelCameraUseCount == 0 && ui3dModelCamera is { } camera && camera != null) camera.Enabled = false;
    }

    /// <summary>
    /// Returns false without a manager or layer. The flag then stays as it was, and the forced
    /// calls stop before they touch the layer.
    /// </summary>
    private static bool SwitchMainUI(bool hide)
    {
        if (_instance == null || _instance.uiLayer == null) return false;
        mainUIIsHide = hide;
        _instance.uiLayer.SceneObject.SetActive(!hide);
        return true;
    }

    private static void Move(Panel? layer, System.Numerics.Vector3 position)
    {
        if (layer != null) layer.Transform.LocalPosition = position;
    }
}
