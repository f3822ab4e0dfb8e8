using Cinderhold.Engine;
using Game.Preloader.Skin;

namespace Cinderhold;

/// <summary>Holds the panel that welcomes new players. The panel is kept when scenes change.</summary>
public static class LoadingAnimation
{
    public static LoadingPanelAnimation? loadingPanelAnimation;

    public static void Load()
    {
        if (loadingPanelAnimation == null)
        {
            var template = BuiltInAssets.Load<SceneObject>("Timeline/PrefaceAnimationPanel");
            if (template == null)
            {
                OutputLogger.Error("Load PanelAnimation is null");
                return;
            }
            var panel = EngineObject.Copy(template);
            loadingPanelAnimation = panel.GetComponent<LoadingPanelAnimation>();
            panel.KeepAcrossScenes();
        }
        if (loadingPanelAnimation != null) loadingPanelAnimation.SceneObject.SetActive(true);
    }

    public static void UnLoad()
    {
        if (loadingPanelAnimation != null) loadingPanelAnimation.SceneObject.DestroyNow();
        loadingPanelAnimation = null;
    }

    public static void Stop()
    {
        if (loadingPanelAnimation != null) loadingPanelAnimation.StopAnim();
    }

    public static void ResetStatic() => UnLoad();

    /// <summary>Does nothing, but scripts still call it.</summary>
    public static void OverAllLoadingShow()
    {
    }

    /// <inheritdoc cref="OverAllLoadingShow"/>
    public static void SetState(int state)
    {
    }
}
