using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gives the start-up code access to the loading screen. Without a loading screen the calls do nothing.</summary>
public static class PreLoadView
{
    public static LoadingComponent? _loadingComponent;
    private static bool _init;

    public static void Init()
    {
        if (_init) return;
        _loadingComponent = UIManager.instance?.loadingComponent;
        if (_loadingComponent == null) return;
        _init = true;
        _loadingComponent.uiWidth = UIManager.instance!.uiWidth;
        if (_loadingComponent.restartLabel != null) _loadingComponent.restartLabel.text = "";
        _loadingComponent.ClearProgress(0);
        _loadingComponent.SetActive(true);
        _loadingComponent.StartUpdateInfoLabel();
        _loadingComponent.keFuCallback = static () => { };
    }

    /// <summary>Makes the next <see cref="Init"/> look for the loading screen again.</summary>
    public static void Clear() => _init = false;

    public static void ResetStatic()
    {
        _init = false;
        _loadingComponent = null;
    }

    public static TextureWidget? BgTexture => Find()?.bgTex;
    public static Font? GetAmbigiousFont() => Find()?.restartLabel?.trueTypeFont;

    public static void SetTip(string text, Action? callback, bool isHide) => Find()?.SetTip(text, callback, isHide);
    public static void ShowGameNewIntallInfo() => Find()?.ShowUpdateInstallInfo(GameUpdate.DownloadVersionStep.GetNewInstallUrl());
    public static void UnLoad() => Find()?.UnLoad();
    public static void SetProgressBarActive(bool active) => Find()?.SetProgressBarActive(active);
    public static void SetProgressPercent(float value) => Find()?.SetCurrentProgress(value);
    public static void SetProgressText(string text) => Find()?.setProgressText(text);
    public static void SetProgressTip(string key) => Find()?.setProgressLabelKey(key);
    public static void TweenProgressTo(float value) => Find()?.TweenProgressTo(value);

    // Returns null for a destroyed loading screen too, which "?." alone would not recognize.
    private static LoadingComponent? Find() => _loadingComponent != null ? _loadingComponent : null;
}
