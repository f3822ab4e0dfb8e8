using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The background of a screen that covers the world. While it is shown, the world is neither drawn nor touchable.</summary>
public class CommonBgComponent : MaskContext
{
    public SceneObject? titleArea, returnBtn;
    public Label? title;
    public TextureWidget? uiTex;
    public ParticleSystem? particle;
    [NotAuthored] public AsyncTexture? asyncTex;

    private bool _coversWorld;

    private bool HasPicture => uiTex != null && uiTex.mainTexture != null;

    /// <summary>Hides the main layer and the scene layer. Each call needs a call to <see cref="EndShowBackground"/>.</summary>
    public void StartShowBackground()
    {
        UIManager.HideMainUI(false);
        UIManager.HideSceneUI();
        Gestures.Enabled = false;
    }

    public void EndShowBackground()
    {
        UIManager.ShowMainUI(false);
        UIManager.ShowSceneUI();
        Gestures.Enabled = true;
    }

    private void OnActivated()
    {
        if (HasPicture && uiTex!.SceneObject.ActiveInHierarchy) ShowWorld(false);
    }

    private void OnDeactivated()
    {
        if (HasPicture && !uiTex!.SceneObject.ActiveInHierarchy) ShowWorld(true);
    }

    // When a visible background is destroyed, it is still active during its last callbacks.
    private void OnObjectDestroyed()
    {
        if (_coversWorld) ShowWorld(true);
    }

    private void ShowWorld(bool shown)
    {
        var root = UIManager.instance;
        if (root == null || root.mainCamera == null || root.mainCamera.Enabled == shown) return;
        _coversWorld = !shown;
        root.mainCamera.Enabled = Gestures.Enabled = shown;
        if (root.uiAttachCamera == null) return;
        root.uiAttachCamera.Clear = shown ? CameraClear.DepthOnly : CameraClear.SolidColor;
        if (!shown) root.uiAttachCamera.BackgroundColor = Color.Black;
    }
}
