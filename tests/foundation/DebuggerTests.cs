/*
 * Checks the tagged loggers D, Debugger and OutputLogger by recording each line that reaches
 * Log.Written and comparing the lines as one string. Level, tags and main thread id are static, so
 * Dispose resets them for the next test. The World supplies the clock whose time stands in each
 * line, and its steps let the main thread print what a worker has logged.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class DebuggerTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _lines = [];
    /// <summary>
    /// Field initialisers run in order, so this reads the id that the World above has just set.
    /// </summary>
    private readonly int _mainThread = D.LimitTreadId;

    public DebuggerTests() => Log.Written += Keep;

    public void Dispose()
    {
        Log.Written -= Keep;
        Debugger.level = Debugger.DebugLevel.Warning;
        Debugger.ResetTagSet();
        D.LimitTreadId = _mainThread;
        _world.Dispose();
    }

    private void Keep(string line, string stack, LogKind kind) => _lines.Add($"{kind} {line}");

    /// <summary>
    /// Empties the list as well, so each check sees only the lines since the last one.
    /// </summary>
    private string Lines()
    {
        var lines = string.Join("|", _lines);
        _lines.Clear();
        return lines;
    }

    [Fact]
    public void Warnings_and_errors_print_with_their_tag_and_time()
    {
        _world.Step(seconds: 12.3456f);
        // Without arguments the text is printed as it stands. With an argument, as in the last
        // check of this block, it is read as a format and "{a}" throws.
        D.warn("{a}");
        D.error("{0}!", "b");
        D.log("no");
        D.tlog("Fresh", "no");
        D.GetDebugger("Fresh").log("no");
        // A failed assertion is also silent at the Warning level; it prints only once the level is
        // All.
        D.GetDebugger("Fresh").assert(false, "no", true);
        D.twarn("Fresh", "c");
        Assert.Equal("Warning Default: [12.35]{a}|Error Default: [12.35]b!|Warning Fresh: [12.35]c", Lines());
        Assert.Throws<FormatException>(() => D.warn("{a}", 1));

        Debugger.level = Debugger.DebugLevel.All;
        D.GetDebugger("Fresh").log("d");
        D.GetDebugger("Fresh").assert(false, "e", true);
        Assert.Equal("Info Fresh: [12.35]d|Assert Fresh: [12.35]e", Lines());
    }

    [Fact]
    public void A_color_shows_on_the_text_and_on_a_tag_that_was_not_printed_before()
    {
        var channel = new Debugger().Tag("Hue");
        Debugger.AddDLogTag("Hue");
        channel.warn("a");
        channel.ColorBlue().warn("b");
        // Tag and the colour methods change the channel itself, so the returned value can be
        // dropped and the warning below uses both.
        channel.Tag("Fresh").ColorMagenta();
        Debugger.AddDLogTag("Fresh");
        channel.warn("c");
        // Hue was first printed without a colour, so its tag stays plain and only the text is
        // coloured. Fresh had its colour before its first line, so both parts show it.
        Assert.Equal("Warning Hue: [0.00]a|Warning Hue: <color=#00FFFF>[0.00]b</color>|"
            + "Warning <color=#FFFFFF>Fresh</color>: <color=#FFFFFF>[0.00]c</color>", Lines());

        channel.ColorYellow().errorIL("d", "at Scripts");
        // The error carries the date and the script's stack on a line of its own; the warning
        // below leaves the stack out.
        Assert.Matches(@"^Error .*<color=#FFEB04>\[\d\d-\d\d \d\d:\d\d:\d\d:\d{3}\]\[0.00\]d</color>\nat Scripts$", Lines());
        channel.warnIL("e", "at Scripts");
        Assert.EndsWith("e</color>", Lines());
    }

    [Fact]
    public void Tags_can_be_silenced_but_for_some()
    {
        void WarnAll()
        {
            foreach (var tag in new[] { "Default", "A", "B", "C" }) D.twarn(tag, "");
        }

        D.tlog("A", "");
        D.tlog("B", "");
        Debugger.ForbidExcept(["A"]);
        // The second call adds to the first: A and B may both print, and only C is silent. Default
        // prints even when the list is empty.
        Debugger.ForbidExcept(["B"]);
        WarnAll();
        Assert.Equal("Warning Default: [0.00]|Warning A: [0.00]|Warning B: [0.00]", Lines());
        Debugger.ResetTagSet();
        Debugger.ForbidExcept([]);
        WarnAll();
        Assert.Equal("Warning Default: [0.00]", Lines());
        Debugger.ResetTagSet();
        WarnAll();
        Assert.Equal(4, _lines.Count);
    }

    [Fact]
    public void A_worker_threads_errors_are_printed_by_the_main_thread()
    {
        D.GetDebugger("Runtime");
        new SceneObject().AddComponent<DThread>();
        // The test's own thread is made the main one, so the id noted while printing can be held
        // against it.
        var main = D.LimitTreadId = Environment.CurrentManagedThreadId;
        var printedBy = 0;
        void Note(string line, string stack, LogKind kind) => printedBy = Environment.CurrentManagedThreadId;
        Log.Written += Note;
        try
        {
            var worker = new Thread(() =>
            {
                OutputLogger.Error("m");
                OutputLogger.Log("l");
            });
            worker.Start();
            worker.Join();
            // The worker has ended, yet nothing is printed until a frame runs.
            Assert.Equal("", Lines());
            _world.Step();
        }
        finally
        {
            // Done even when a check fails, since the listener and DThread are static and would
            // reach into later tests.
            Log.Written -= Note;
            DThread.ResetStatic();
        }

        // The lines come out in the order in which the worker logged them.
        Assert.Equal(("Error Thread: m|Info Thread: l", main), (Lines(), printedBy));
    }
}
