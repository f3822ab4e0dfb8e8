/*
 * Fills a grid with animated figures that share one registered instance asset, then changes some
 * of them, moves the camera close, and finally shows two figures created by name. Build registers
 * the assets and initializes the shared renderer before it creates the first figure. The steps
 * reach the crowd through the stored updaters, and Close clears the static state that both ways of
 * drawing leave behind.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using GPUInstanceRenderer;

namespace Cinderhold.Scenes;

/// <summary>Shows three thousand zombies, drawn with a few calls.</summary>
public sealed class CrowdScene : VisualScene
{
    /// <summary>
    /// 50 rows of 60 give the three thousand figures.
    /// </summary>
    private const int Rows = 50, Columns = 60;

    private readonly List<GPUInstanceRendererGroupUpdater> _dead = [];
    private Camera _camera = null!;

    public override string About => "three thousand of the dead: each plays its own clip, all are drawn at once";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they come", static () => { }, 0.5f),
        new("every second one does something else", () =>
        {
            // The list is filled row by row and a row has an even number of figures, so the even
            // indexes select every other column, 1500 figures in all.
            for (int i = 0; i < _dead.Count; i += 2) _dead[i].SetTrigger("hit");
        }, 0.15f),
        new("seen from nearby", () => (_camera.OrthographicSize, _camera.Transform.Position) = (2.5f, new Vector3(0, 0, -10)), 0.3f),
        new("two that are known by name: in the crowd, and alone", () =>
        {
            // The crowd spans about -15 to 15 in x, so at 100 the camera sees only the two new
            // figures.
            _camera.Transform.Position = new Vector3(100, 0, -10);
            GPUInstanceHelper.RegistetConverter("one", "CityPrefab/Wall/CSR/CityZombie_wall_1_csr", "CityPrefab/Wall/GIR/CityZombie_wall_1_gir");
            GPUInstanceHelper.RegistetConverter("other", "CityPrefab/Wall/CSR/CityZombie_wall_1_csr", "");
            foreach (var (name, x) in new[] { ("one", 99.3f), ("other", 100.7f) })
            {
                var figure = new SceneObject(name).AddComponent<SmartZombieRenderer>();
                figure.Transform.Position = new Vector3(x, -0.8f, 0);
                figure.SetupZombie(name);
                // The figure gets its child some time after the setup, so the trigger has to wait
                // until there is something to animate.
                GameAssets.Until(() => figure.Transform.ChildCount > 0);
                figure.SetAnimTrigger(GPUInstanceRendererConst.ANIM_WALK);
            }
        }, 0.6f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        RealTimer.Reset(); // the clock of the frame rate
        new SceneObject("frame rate").AddComponent<ShowFPS>();
        _camera = new SceneObject("Camera").AddComponent<Camera>();
        _camera.Transform.Position = new Vector3(0, 0, -10);
        _camera.Orthographic = true;
        _camera.OrthographicSize = 14;
        _camera.BackgroundColor = UiKit.Night;
        var crowds = new SceneObject("crowds").AddComponent<GPUInstanceGlobalRenderer>();
        crowds.metaMode = false;
        crowds.RegisterInstanceAssets("dead", "Serialized/GIR/CityZombie_wall_1");
        // The same asset is registered under a second name; the updaters below use the first. Both
        // registrations come before Init.
        crowds.RegisterInstanceAssets("CityZombie_wall_1", "Serialized/GIR/CityZombie_wall_1");
        crowds.Init();
        for (int i = 0; i < Rows * Columns; i++)
        {
            var one = new SceneObject("dead", active: false);
            // Lower figures are closer to the viewer, and every row is slightly shifted.
            int row = i / Columns;
            // For i = 61, row is 1 and the column is 1, which gives x = (1 - 30) * 0.5 + 0.17 =
            // -14.33, y = 11.5 and z = -0.01.
            one.Transform.Position = new Vector3((i % Columns - Columns / 2) * 0.5f + row % 3 * 0.17f, 12 - row * 0.5f, row * -0.01f);
            one.Transform.LocalScale = new Vector3(0.3f);
            var updater = one.AddComponent<GPUInstanceRendererGroupUpdater>();
            updater.assetName = "dead";
            // The asset name is set while the object is inactive, and the trigger is sent only
            // after activation.
            one.SetActive(true);
            updater.SetTrigger("walk");
            _dead.Add(updater);
        }
    }

    public override void Close()
    {
        GPUInstanceGlobalRenderer.ResetStatic();
        GPUInstanceHelper.ResetStatic();
    }
}
