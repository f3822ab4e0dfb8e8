/*
 * Shows the notice of a newer version on a loading screen and counts, from the log, how often its
 * page would be opened.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Shell;

public sealed class InstallPageTests : IDisposable
{
    private const string Page = "http://127.0.0.1:9/newer";

    private readonly Interface _ui = new();
    private int _opened;

    /// <summary>
    /// Log.Written outlives the test object, so Dispose has to take Count off again.
    /// </summary>
    public InstallPageTests() => Log.Written += Count;

    public void Dispose()
    {
        Log.Written -= Count;
        _ui.Dispose();
    }

    [Fact]
    public void Only_the_player_opens_the_page_of_a_newer_version()
    {
        var icon = _ui.Touchable(0, 0, 200, 200).GetComponent<TextureWidget>()!;
        var screen = Interface.Add(_ui.Panel.Transform).AddComponent<LoadingComponent>();
        screen.newInstallIcon = icon;
        screen.ShowUpdateInstallInfo(Page);
        _ui.Step(2);

        // Calls the click handler directly, without a touch; this must open nothing, while the tap
        // below must open the page once.
        EventListener.Get(icon.SceneObject).onClick!(icon.SceneObject); // as a script can
        Assert.Equal(0, _opened);

        _ui.Tap(0, 0);
        Assert.Equal(1, _opened);
    }

    // Without a window, the machine only logs what it would open.
    private void Count(string text, string stack, LogKind kind)
    {
        if (text.Contains("would open " + Page)) _opened++;
    }
}
