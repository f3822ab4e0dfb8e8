using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The game's interface with one page of samples at a time. Each page is a template in bundles/Prefabs/Samples.</summary>
internal sealed class SampleStage
{
    private SceneObject? _page;

    public SampleStage()
    {
        _ = new InterfaceStage();
        GameAssets.UseIcons();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        InterfaceStage.Sprite(InterfaceStage.Screen, "white", 0, 0, 4000, 4000, -10).color = Color.FromHex(0x33284A);
    }

    public SceneObject Page => _page!;

    public static List<object> Numbers(int count) => [.. Enumerable.Range(0, count).Cast<object>()];

    public static void Close()
    {
        InterfaceStage.Close();
        GameAssets.Forget();
    }

    /// <summary>Replaces the current page; without a template the new page is empty.</summary>
    public void Turn(string? template)
    {
        if (_page != null) _page.DestroyNow();
        _page = template == null ? new SceneObject("page") : ResourceFacade.instance.LoadTemplate("Samples/" + template, false)!;
        WidgetMath.AddChildWithoutCreate(InterfaceStage.Screen.SceneObject, _page);
    }

    public T Find<T>(string path) where T : class => Page.Transform.Find(path)!.GetComponentInChildren<T>(includeInactive: true)!;
}
