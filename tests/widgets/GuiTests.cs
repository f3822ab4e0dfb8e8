using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Widgets;

public sealed class GuiTests : IDisposable
{
    private readonly Interface _interface = new();

    public void Dispose() => _interface.Dispose();

    private sealed class Tool : Component
    {
        public int Pressed;

        private void OnDebugGui()
        {
            if (Gui.Button(new Rect(100, 50, 200, 40), "Go")) Pressed++;
            GuiLayout.Label("one");
            GuiLayout.Label("two");
        }
    }

    [Fact]
    public void A_button_is_pressed_where_it_is_seen()
    {
        var tool = new SceneObject("tool").AddComponent<Tool>();
        _interface.Step();
        var recording = (RecordingGraphics)Graphics.Device;
        recording.IsRecording = true;
        _interface.Step();
        recording.IsRecording = false;
        Assert.Equal(new Vector3(100, 1920 - 90, 0), recording.Quads[0].Position); // its lower left corner, with y upwards
        Assert.Equal(2, recording.Quads.Where((_, i) => i % 4 == 0).Count(corner => corner.Position.X is > 9 and < 12)); // both lines begin there

        // The finger's position is relative to the middle of the screen.
        _interface.Tap(200 - 540, 960 - 70);
        Assert.Equal(1, tool.Pressed);
        _interface.Tap(200 - 540, 960 - 95);
        _interface.Drag(200 - 540, 960 - 70, 0, 0);
        _interface.Up();
        Assert.Equal(1, tool.Pressed);
    }
}
