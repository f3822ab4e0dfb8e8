/*
 * Wires up a test panel for crowds by hand, with a text, an input field, a button and one guard as
 * template, and lets it generate and remove guards. Build prepares the shared renderer and the
 * panel, Fill then generates the rows in the first step, and the second step calls the handler for
 * removal directly. The order matters: the assets and the name of the zombie are registered before
 * a figure is generated, and Close resets both static registries.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using GPUInstanceRenderer;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows the panel for testing crowds, with its walking zombies. They walk in rows, since flat figures are visible only from the
/// front.
/// </summary>
public sealed class GuardsScene : VisualScene
{
    /// <summary>
    /// Links the converter registered in Build with the figure of the template, so both have to use
    /// the same name.
    /// </summary>
    private const string Dead = "dead";
    /// <summary>
    /// 12 rows of 15 make 180 guards, of which 80 remain after a hundred have left.
    /// </summary>
    private const int Rows = 12, InRow = 15;

    private ExampleHelper _panel = null!;

    public override string About => "rows of the dead that stand and walk, and a panel that sends some of them away";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they come", Fill, 1.5f),
        new("a hundred leave", () => _panel.OnBtnReduceClicked(), 0.6f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.IsMain = true;
        camera.Orthographic = true;
        camera.OrthographicSize = 8;
        camera.BackgroundColor = UiKit.Night;

        var crowds = new SceneObject("crowds").AddComponent<GPUInstanceGlobalRenderer>();
        crowds.metaMode = false;
        crowds.RegisterInstanceAssets("CityZombie_wall_1", "Serialized/GIR/CityZombie_wall_1");
        crowds.Init();
        GPUInstanceHelper.RegistetConverter(Dead, "CityPrefab/Wall/CSR/CityZombie_wall_1_csr", "CityPrefab/Wall/GIR/CityZombie_wall_1_gir");

        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.FitsScreen = true;
        canvas.AddComponent<GraphicRaycaster>();
        // The holder is inactive while the fields of the panel are filled, and is activated only
        // when the last of them, the templates, is set.
        var holder = new SceneObject("panel", active: false);
        _panel = holder.AddComponent<ExampleHelper>();
        _panel.lbInfo = CanvasParts.Text(canvas.Transform, "", 0, 760, 800, 60, 40);
        _panel.imgRendererType = CanvasParts.Image(canvas.Transform, "icon-heart", -420, 760, 60, 60);
        var field = CanvasParts.Image(canvas.Transform, "slot", -220, -800, 360, 110);
        _panel.inputField = field.AddComponent<CanvasInputField>();
        (_panel.inputField.TextElement, _panel.inputField.Text) = (CanvasParts.Text(field.Transform, "", 0, 0, 300, 110, 40), "100");
        var leave = CanvasParts.Image(canvas.Transform, "button-normal", 220, -800, 360, 120);
        CanvasParts.Text(leave.Transform, "Leave", 0, 0, 360, 120, 40);
        _panel.btnReduce = leave.AddComponent<CanvasButton>();
        _panel.moveSpdRange = new Vector2(0.5f, 1.2f);
        _panel.radiusRange = new Vector2(1, 3);
        // The second size is zero, so the ground of a row is a line along which its guards walk.
        _panel.groundSize = new Vector2(8, 0);
        _panel.templates = [MakeGuard()];
        holder.SetActive(true);
    }

    public override void Close()
    {
        GPUInstanceGlobalRenderer.ResetStatic();
        GPUInstanceHelper.ResetStatic();
    }

    /// <summary>
    /// Generates the guards row by row, then waits for their figures.
    /// </summary>
    private void Fill()
    {
        for (int row = 0; row < Rows; row++)
        {
            // The panel gets a new node before each call, so that every row has a parent of its
            // own.
            _panel.zombiesNode = new SceneObject("row").Transform;
            // Lower rows are closer to the camera: row 0 is at y = 5 and z = 0, row 11 at y = -4.9
            // and z = -0.11.
            _panel.zombiesNode.Position = new Vector3(0, 5 - row * 0.9f, -0.01f * row);
            _panel.GenerateZombie(InRow);
        }
        // Figures get their children some time after they are generated, so the step goes on only
        // when each guard has one.
        GameAssets.Until(() => _panel.generateZombies.All(static guard => guard.smartRenderer!.Transform.ChildCount > 0));
    }

    /// <summary>
    /// Creates the guard that is copied for all others. It stays inactive through its parent. Guards turn in the direction of their
    /// movement, and their figures toward the viewer.
    /// </summary>
    private static Guard MakeGuard()
    {
        var guard = new SceneObject("guard").AddComponent<Guard>();
        // Only the parent is switched off, not the guard itself, so a copy placed under an active
        // row is active at once.
        guard.Transform.SetParent(new SceneObject("templates", active: false).Transform);
        var figure = new SceneObject("figure").AddComponent<SmartZombieRenderer>();
        figure.Transform.SetParent(guard.Transform, keepWorldPlacement: false);
        (figure.Transform.LocalEulerAngles, figure.Transform.LocalScale) = (new Vector3(0, -90, 0), new Vector3(0.5f));
        // Set on the template, so that the copies carry the name from the start.
        figure._zombieName = Dead;
        guard.smartRenderer = figure;
        return guard;
    }
}
