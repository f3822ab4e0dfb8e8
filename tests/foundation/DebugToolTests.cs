/*
 * Checks the debugging aids: size and system reports, the prefixes of log messages, drawn shapes
 * and the cast from screen to world. Settings and listeners here are static, so each test that
 * changes one undoes it at its end. A World is created only where a test needs the engine's clock,
 * log or scene.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class DebugToolTests
{
    /// <summary>
    /// The unit changes only above 1024, not at it: 1024 stays in bytes, and 1025 / 1024 gives
    /// 1.001KB. Bytes have two decimals, larger units three.
    /// </summary>
    [Theory]
    [InlineData(0, "0.00B")]
    [InlineData(1024, "1024.00B")]
    [InlineData(1025, "1.001KB")]
    [InlineData(1536, "1.500KB")]
    [InlineData(1048576, "1024.000KB")]
    [InlineData(1048577, "1.000MB")]
    public void Sizes_have_a_unit(long bytes, string expected) => Assert.Equal(expected, DebugHelper.GetFormatValue(bytes));

    [Fact]
    public void The_reports_of_the_machine_are_written()
    {
        using var world = new World();
        new SceneObject().AddComponent<NativeCenter>();
        var report = DebugHelper.GetSystemInfo();
        // The count is fixed, so an entry added to the report must be added here too.
        Assert.Equal(25 + 1 + 13, report.Split('\n').Length); // one entry has a blank line behind it
        Assert.EndsWith("Cubemap Array Textures: not supported", report);
        Assert.Matches("^系统可用内存：.*B App已使用内存：.*B\nGPU分配内存：", DebugHelper.GetMemory());
        NativeCenter.ResetStatic();
    }

    [Fact]
    public void A_caller_and_the_time_stand_before_a_message()
    {
        Assert.Equal("m", DebugLogger.FormatMsg("m", "Here", DebugLogger.FormatOption.None));
        // The message is not taken as a format, so its braces come through unchanged.
        Assert.Equal("[Here]: {m}", DebugLogger.FormatMsg("{m}", "Here", DebugLogger.FormatOption.CallerInfo));
        // The override wins over the option passed in the call, even over None.
        DebugLogger.OverrideFormatOption = DebugLogger.FormatOption.LocalTime;
        Assert.Matches(@"^\[\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}\]m$", DebugLogger.FormatMsg("m", "Here", DebugLogger.FormatOption.None));
        DebugLogger.ResetStatic();

        using var world = new World();
        DebugLogger.LogErrorFormat("{0}!", ["a"], "Here", formatOption: DebugLogger.FormatOption.CallerInfo, target: OutputLogger.LoggingTarget.Guide);
        Assert.Equal(["Guide: [0.00][Here]: a!"], world.Errors);
    }

    [Fact]
    public void Shapes_close_and_a_point_of_the_screen_lies_on_the_flat_world()
    {
        var lines = new List<(Vector3 From, Vector3 To)>();
        void Keep(Vector3 from, Vector3 to, Color color) => lines.Add((from, to));
        DebugLines.Drawn += Keep;
        DebugDrawUtil.DrawCircle(new Vector3(1, 9, 0), 2, Color.Red);
        // The circle starts at x = 1 + 2 = 3 and lies at height 0, whatever the centre's y of 9.
        // Its last line ends where the first began, so no gap is left.
        Assert.Equal((63, new Vector3(3, 0, 0), lines[0].From), (lines.Count, lines[0].From, lines[^1].To));
        lines.Clear();
        DebugDrawUtil.DrawRect(Vector3.Zero, 2, 4, Color.Red);
        // With 2 along x and 4 along z around the origin, the first corner is at (-1, 0, -2).
        Assert.Equal((4, new Vector3(-1, 0, -2), lines[0].From), (lines.Count, lines[0].From, lines[^1].To));
        DebugLines.Drawn -= Keep;

        using var world = new World();
        var camera = new SceneObject().AddComponent<Camera>();
        camera.Transform.Position = new Vector3(3, 4, -10);
        var middle = ViewportVisualization.CastPosition(camera, new Vector2(Screen.Width / 2f, Screen.Height / 2f));
        // The middle of the screen looks straight ahead, so the point keeps the camera's x and y
        // and lies on the plane z = 0.
        Assert.True(middle.Near(new Vector3(3, 4, 0)), middle.ToString());
    }
}
