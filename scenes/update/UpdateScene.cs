/*
 * Plays updates against local servers and shows the game's update panel with them. Each Start
 * publishes a newer version, sets how the version server behaves, and runs the update with a fresh
 * copy of the panel. The steps find the panel's bar and button by name and advance frames until
 * the wanted state is visible. The server's handler and the scene share _isCutOff, which decides
 * whether version requests are refused.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using GameUpdate;
using Microsoft.AspNetCore.Http;

namespace Cinderhold.Scenes;

/// <summary>Shows a complete update with its panel, one whose server is unavailable for a while, and a game that is too old.</summary>
public sealed class UpdateScene : VisualScene
{
    private const int FileCount = 24, FileSize = 300_000, MillisecondsPerFile = 250;

    private UiKit _kit = null!;
    private UpdateStage _stage = null!;
    private Label _told = null!;
    private Routine? _running;
    private int _version;
    /// <summary>
    /// Written by the scene and read on the server's threads, hence volatile.
    /// </summary>
    private volatile bool _isCutOff;

    public override string About => "an update with its panel, from the first question to the last file, and its message boxes";

    /// <summary>
    /// The steps build on each other: the second waits for the update of the first, and the fourth
    /// answers the message box that the third has left open.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("fetches a new version", () => Start(() => Bar() > 0.4f), 0.02f),
        new("is up to date", () => Until(() => _running!.IsDone), 0.3f),
        new("finds the road blocked", () => Start(IsAsking, cutOff: true), 0.3f),
        new("tries again and arrives", TryAgain, 0.3f),
        new("is too old", () => Start(IsAsking, tooOld: true), 0.3f),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        _told = UiKit.Label(_kit.Panel.Transform, "F5 starts an update.", 0, 0, 40);
        _stage = new UpdateStage();
        _stage.Servers.Versions.NewerGame = _stage.Servers.Versions.Address;
        _version = _stage.Servers.Content.Newest.Number;
        // Only slows the content down; false lets the server answer as usual afterwards.
        _stage.Servers.Content.Interfere = async _ =>
        {
            await Task.Delay(MillisecondsPerFile);
            return false;
        };
    }

    public override void Close() => _stage.Dispose();

    private void Start(Func<bool> shown, bool cutOff = false, bool tooOld = false)
    {
        // The arguments are evaluated from left to right, so Files already gets the raised number.
        // All files change with each version, so none can be kept from the last one.
        _stage.Publish(++_version, MadeVersion.Files(FileCount, FileSize, _version, _ => true));
        _isCutOff = cutOff;
        _stage.Servers.Versions.MustBeReplaced = tooOld;
        // The flag is read anew for each request, so TryAgain can reopen the road without a new
        // handler. True means that the request has been answered here, with status 503.
        _stage.Servers.Versions.Interfere = context =>
        {
            if (_isCutOff) context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return Task.FromResult(_isCutOff);
        };
        _told.text = "";
        var panel = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UpdatePanel")!, _kit.Root.Transform);
        _running = _stage.Start(panel);
        RoutineProvider.Instance.StartRoutine(TellEnd(_running));
        Until(shown);
    }

    private IEnumerator TellEnd(Routine running)
    {
        // Waits for the whole update routine, so the version is read only after its end.
        yield return running;
        _told.text = $"Version {UpdateStage.Update.resourceVersion} is here.";
    }

    private void TryAgain()
    {
        // Cleared before the button is pressed, or the new attempt could be refused as well.
        _isCutOff = false;
        // Presses the button, since there is no player.
        if (Find<Button>("btnSingleOK") is { } button) EventDelegate.Execute(button.onClick);
        Until(() => _running!.IsDone);
    }

    private static float Bar() => Find<ProgressBar>("progressBar")?.value ?? 0;
    private static bool IsAsking() => Find<Button>("btnSingleOK") != null;
    /// <summary>
    /// Hidden parts don't count, so a button in a closed message box isn't taken for a question.
    /// </summary>
    private static T? Find<T>(string name) where T : Component =>
        Engine.Scenes.FindAll<T>().FirstOrDefault(part => part.SceneObject.Name == name && part.SceneObject.ActiveInHierarchy);

    /// <summary>
    /// Runs frames until a condition is true, when pictures are saved. In a window time passes by itself, so the method returns at
    /// once.
    /// </summary>
    private static void Until(Func<bool> shown)
    {
        if (!Time.IsStepped) return;
        // Sleeping gives the servers real time between the frames. After 20,000 frames the loop
        // ends without an error, even if the condition was never met.
        for (int i = 0; i < 20_000 && !shown(); i++, Thread.Sleep(1)) GameLoop.Step(1 / 30f);
    }
}
