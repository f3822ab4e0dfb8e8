using System.Collections;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// Covers the map while it is created and its buildings appear one after the other: the last picture of the previous screen stays,
/// and fades out when the map is complete.
/// </summary>
public static class MapCurtain
{
    private const float SecondsToFade = 0.35f, MostSeconds = 8;

    // The map looks for what is visible a few frames after it was opened.
    private const int LeastFrames = 5;

    private static Texture2D? _picture;

    public static bool IsClosed { get; private set; }

    /// <summary>
    /// Keeps the picture of every frame from now on until <see cref="Close"/>. In the frame in which a screen closes it is too late.
    /// </summary>
    public static void Prepare()
    {
        if (_picture != null || IsClosed) return;
        _picture = new Texture2D(Screen.Width, Screen.Height);
        RoutineProvider.Instance.StartRoutine(KeepPicture());
    }

    /// <summary>Shows the last picture until the map is complete.</summary>
    /// <param name="leastSeconds">How long the player needs to read what the picture says.</param>
    public static void Close(float leastSeconds = 0)
    {
        if (_picture == null) return;
        IsClosed = true;
        var still = ResourceFacade.instance.LoadTemplate("UI/World/MapStill", false)!.GetComponent<TextureWidget>()!;
        var layer = UIManager.instance!.guideLayer!.SceneObject;
        still.Transform.SetParent(layer.Transform, false);
        still.SetAnchor(layer, 0, 0, 0, 0);
        still.UpdateAnchors();
        // What the player does not see yet, he must not click.
        still.AddComponent<BoxCollider>();
        still.ResizeCollider();
        still.mainTexture = _picture;
        still.ShownPart = UIManager.instance.uiCamera.ViewportRect;
        _picture = null;
        RoutineProvider.Instance.StartRoutine(Open(still, leastSeconds));
    }

    private static IEnumerator KeepPicture()
    {
        while (_picture != null)
        {
            yield return new WaitEndOfFrame();
            if (_picture != null) Graphics.ReadWindow(_picture);
        }
    }

    private static IEnumerator Open(TextureWidget still, float leastSeconds)
    {
        float seconds = 0;
        int frames = 0;
        while (seconds < leastSeconds || seconds < MostSeconds && (frames < LeastFrames || !MapManager.instance.IsSettled))
        {
            yield return null;
            seconds += Time.UnscaledDeltaTime;
            if (States.Current is { IsOnMap: true }) frames++;
        }
        IsClosed = false;
        still.GetComponent<BoxCollider>()!.Enabled = false;
        Tweens.To(() => still.alpha, alpha => still.alpha = alpha, 0, SecondsToFade).WithLink(still.SceneObject).OnComplete(() =>
        {
            var picture = still.mainTexture!;
            ResourceFacade.instance.Unload(still.SceneObject);
            picture.Destroy();
        });
    }
}
