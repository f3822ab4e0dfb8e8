using Cinderhold.Engine;

namespace Cinderhold;

public enum BlurType { StandardGauss, SgxGauss }

/// <summary>
/// The background of a large popup: a blurred still picture of the world. The world itself is not drawn
/// while the popup is open.
/// </summary>
public class BlurBgComponent : MaskContext
{
    private const int Downsample = 0, FirstOfStandard = 1, FirstOfSgx = 3;
    private static readonly ShaderProperty _parameter = "_Parameter";

    /// <summary>The widget that shows the blurred picture.</summary>
    public TextureWidget? uiTex;
    public Material? material;

    /// <summary>The number of times that the picture is halved before it is blurred.</summary>
    public int downsample = 1;
    public float blurSize = 3;
    public int blurIterations = 2;
    public BlurType blurType;

    private RenderTexture? _activeRT;

    private static Camera? World => UIManager.instance is { } manager && manager != null ? manager.mainCamera : null;

    public void StartShowBackground()
    {
        GiveBack();
        var camera = World;
        if (uiTex != null && material != null && camera != null)
        {
            var picture = RenderTexture.Rent(Screen.Width, Screen.Height, 24);
            camera.Draw(picture);
            uiTex.mainTexture = _activeRT = Blur(picture);
        }
        bool isShown = uiTex != null && uiTex.SceneObject.ActiveInHierarchy;
        if (camera != null) camera.Enabled = !isShown;
        if (isShown) ClearBehind(black: true);
        UIManager.HideMainUI(false);
        UIManager.HideSceneUI();
        Gestures.Enabled = false;
    }

    public void EndShowBackground()
    {
        GiveBack();
        if (uiTex != null) uiTex.mainTexture = null;
        if (World is { } camera && camera != null) camera.Enabled = true;
        ClearBehind(black: false);
        UIManager.ShowMainUI(false);
        UIManager.ShowSceneUI();
        Gestures.Enabled = true;
    }

    /// <summary>Returns a smaller, blurred copy of the picture, and releases the picture.</summary>
    private RenderTexture Blur(RenderTexture picture)
    {
        float part = 1f / (1 << downsample);
        SetSize(blurSize * part);
        var blurred = Next(picture, Downsample, picture.Width >> downsample, picture.Height >> downsample);
        int first = blurType == BlurType.SgxGauss ? FirstOfSgx : FirstOfStandard;
        for (int i = 0; i < blurIterations; i++)
        {
            SetSize(blurSize * part + i);
            blurred = Next(blurred, first, blurred.Width, blurred.Height);
            blurred = Next(blurred, first + 1, blurred.Width, blurred.Height);
        }
        return blurred;
    }

    private void SetSize(float size) => material!.SetVector(_parameter, new(size, -size, 0, 0));

    /// <summary>Draws a picture through a pass of the material into a new texture, and releases the picture.</summary>
    private RenderTexture Next(RenderTexture from, int pass, int width, int height)
    {
        var to = RenderTexture.Rent(width, height, 0, from.Format);
        (from.Filter, to.Filter) = (TextureFilter.Bilinear, TextureFilter.Bilinear);
        Graphics.Copy(from, to, material, pass);
        RenderTexture.Return(from);
        return to;
    }

    private void GiveBack()
    {
        RenderTexture.Return(_activeRT);
        _activeRT = null;
    }

    /// <summary>Sets how the interface's second camera clears the screen: it must do so while the world's camera is disabled.</summary>
    private static void ClearBehind(bool black)
    {
        if (UIManager.instance is not { } manager || manager == null || manager.uiAttachCamera is not { } attached || attached == null) return;
        attached.Clear = black ? CameraClear.SolidColor : CameraClear.DepthOnly;
        if (black) attached.BackgroundColor = Color.Black;
    }

    private void OnActivated()
    {
        if (uiTex == null || !uiTex.SceneObject.ActiveInHierarchy || uiTex.mainTexture == null || World is not { Enabled: true } camera) return;
        camera.Enabled = false;
        Gestures.Enabled = false;
        ClearBehind(black: true);
    }

    private void OnDeactivated()
    {
        if (uiTex != null && !uiTex.SceneObject.ActiveInHierarchy) Uncover();
    }

    // When a visible background is destroyed, it is still active during its last callbacks.
    private void OnObjectDestroyed()
    {
        if (uiTex != null && uiTex.SceneObject.ActiveInHierarchy) Uncover();
        GiveBack();
        if (uiTex != null) uiTex.mainTexture = null;
    }

    /// <summary>Shows the world again if the picture has covered it.</summary>
    private void Uncover()
    {
        if (uiTex!.mainTexture == null || World is not { Enabled: false } camera) return;
        camera.Enabled = true;
        Gestures.Enabled = true;
        ClearBehind(black: false);
    }
}
