using Cinderhold;
using Cinderhold.Engine;

/// <summary>Town and world show other things on the same ground. Where one takes over, a still of the other fades out over it.</summary>
public static class MapDissolve
{
    private const float Seconds = 0.35f;

    private static TextureWidget? _shown;
    private static RenderTexture? _picture;

    /// <summary>To be called before the map shows what is new.</summary>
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
