using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Cross-fades between the town and the world, which show different things on the same ground: a still picture of the old view
/// fades out over the new one.
/// </summary>
public static class MapDissolve
{
    private const float Seconds = 0.35f;

    private static TextureWidget? _shown;
    private static RenderTexture? _picture;

    /// <summary>Takes the still picture and starts the fade. Call it before the map changes.</summary>
    public static void Begin()
    {
        End();
        var camera = MapView.Camera;
        _picture = RenderTexture.Rent(Screen.Width, Screen.Height, 24);
        camera.Draw(_picture);
        var still = _shown = ResourceFacade.instance.LoadTemplate("UI/World/MapStill", false)!.GetComponent<TextureWidget>()!;
        var layer = UIManager.instance!.underUILayer!.SceneObject;
        still.Transform.SetParent(layer.Transform, false);
        still.SetAnchor(layer, 0, 0, 0, 0);
        still.mainTexture = _picture;
        still.ShownPart = camera.ViewportRect;
        Tweens.To(() => still.alpha, alpha => still.alpha = alpha, 0, Seconds).WithLink(still.SceneObject).OnComplete(End);
    }

    private static void End()
    {
        if (_shown == null) return;
        ResourceFacade.instance.Unload(_shown.SceneObject);
        RenderTexture.Return(_picture);
        _shown = null;
        _picture = null;
    }
}
