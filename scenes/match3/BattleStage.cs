using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>The game's interface without a game around it: its camera, its column, and the layer that battles lie in.</summary>
public static class BattleStage
{
    public static MatchManager Build()
    {
        Speech.Use("English");
        GameAssets.Use();
        GameAssets.UseIcons();
        int ui = Layers.Number("UI");
        var holder = new SceneObject("UIContainer", active: false) { Layer = ui };
        var manager = holder.AddComponent<UIManager>();
        manager.uiRoot = Child(holder, "UIRoot").AddComponent<WidgetRoot>();
        manager.uiCamera = Child(manager.uiRoot.SceneObject, "UICamera").AddComponent<Camera>();
        (manager.uiCamera.Orthographic, manager.uiCamera.OrthographicSize, manager.uiCamera.NearClip, manager.uiCamera.FarClip) = (true, 1, -10, 10);
        (manager.uiCamera.CullingMask, manager.uiCamera.BackgroundColor) = (1 << ui, Color.FromHex(0x0F2830));
        manager.uiCamera.AddComponent<WidgetInput>();
        manager.uiLayer = Layer("uiLayer");
        manager.sceneLayer = Layer("sceneLayer");
        manager.underUILayer = Layer("underUILayer");
        manager.matchLayer = Layer("matchLayer");
        manager.popLayer = Layer("popLayer");
        manager.effectLayer = Layer("effectLayer");
        holder.SetActive(true);
        return new SceneObject("MatchManager").AddComponent<MatchManager>();

        Panel Layer(string name) => Child(manager.uiRoot.SceneObject, name).AddComponent<Panel>();
    }

    /// <summary>Leaves the battle and forgets the game.</summary>
    public static void Close(MatchManager match)
    {
        match.ExitGame(releaseCache: true);
        MatchManager.ResetStatic();
        UIManager.ResetStatic();
        ZEraseFlow.ResetStatic();
        ZEraseConfig.ResetStatic();
        GameAssets.Forget();
        Language.ResetStatic();
    }

    private static SceneObject Child(SceneObject above, string name)
    {
        var child = new SceneObject(name) { Layer = above.Layer };
        child.Transform.SetParent(above.Transform, keepWorldPlacement: false);
        return child;
    }
}
