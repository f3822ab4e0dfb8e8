using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The game's interface with one page of samples at a time, each a template of bundles/Prefabs/Samples.</summary>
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

    /// <summary>Shows a page in place of the last one; an empty page without a template.</summary>
    public void Turn(string? template)
    {
        if (_page != null) _page.DestroyNow();
        _page = template == null ? new SceneObject("page") : ResourceFacade.instance.LoadTemplate("Samples/" + template, false)!;
        WidgetMath.AddChildWithoutCreate(InterfaceStage.Screen.SceneObject, _page);
    }

    public T Find<T>(string path) where T : class => Page.Transform.Find(path)!.GetComponentInChildren<T>(includeInactive: true)!;
}
