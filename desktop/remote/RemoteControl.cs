using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>
/// Lets the journey control the game through the local socket named by CINDERHOLD_REMOTE. Each connection carries one command: a
/// line with a JSON list of words. The answer is the output of the command, a line "error: ..." for each error logged since the
/// last answer, and finally "done" or "failed: ...".
/// </summary>
internal sealed class RemoteControl : IDisposable
{
    private static readonly TimeSpan _restsAfter = TimeSpan.FromSeconds(2), _quitsAfter = TimeSpan.FromMinutes(20);

    private readonly Socket _listener = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
    private readonly ConcurrentQueue<string> _errors = [];
    private readonly Stopwatch _sinceCommand = Stopwatch.StartNew();
    private readonly GameWindow _window;
    private readonly RemoteCommands _commands;
    private TextWriter? _answer;
    private IEnumerator<InputFrame>? _running;

    private RemoteControl(GameWindow window, string socket)
    {
        _window = window;
        _commands = new RemoteCommands(window);
        Log.Written += Hear;
        File.Delete(socket);
        _listener.Bind(new UnixDomainSocketEndPoint(socket));
        _listener.Listen();
    }

    /// <summary>Starts the remote control; returns null if the game runs without it.</summary>
    public static RemoteControl? Open(GameWindow window) =>
        Environment.GetEnvironmentVariable("CINDERHOLD_REMOTE") is { Length: > 0 } socket ? new RemoteControl(window, socket) : null;

    /// <summary>Runs one frame with the input of the current command.</summary>
    public void Step(float seconds)
    {
        var input = NextInput();
        if (input != null) _sinceCommand.Restart();

        // Without commands the game slows down to save processor time, and ends after a while.
        if (_sinceCommand.Elapsed > _restsAfter) _listener.Poll(TimeSpan.FromSeconds(0.2), SelectMode.SelectRead);
        if (_sinceCommand.Elapsed > _quitsAfter) GameLoop.Quit();
        _window.Step(seconds * _commands.Speed, input ?? Hand.Resting());
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        if (_answer != null) Finish(GameLoop.IsQuitting ? "done" : "failed: the window was closed");
        _listener.Dispose();
    }

    private InputFrame? NextInput()
    {
        if (_answer == null && !_listener.Poll(0, SelectMode.SelectRead)) return null;
        try
        {
            _running ??= Accept();
            if (_running == null) return null;
            if (_running.MoveNext()) return _running.Current;
            Finish("done");
        }
        catch (Exception failure)
        {
            Finish($"failed: {(failure is CommandException ? failure.Message : failure.ToString()).ReplaceLineEndings(" | ")}");
        }
        return Hand.Resting();
    }

    private IEnumerator<InputFrame>? Accept()
    {
        var connection = new NetworkStream(_listener.Accept(), ownsSocket: true);
        if (new StreamReader(connection).ReadLine() is not { } line)
        {
            connection.Dispose(); // an empty connection only checks that the game is running
            return null;
        }
        _answer = new StreamWriter(connection);
        return _commands.Run(JsonSerializer.Deserialize<string[]>(line)!, _answer).GetEnumerator();
    }

    private void Finish(string verdict)
    {
        try
        {
            using var answer = _answer ?? TextWriter.Null;
            while (_errors.TryDequeue(out string? error)) answer.WriteLine($"error: {error}");
            answer.WriteLine(verdict);
        }
        catch (IOException)
        {
            // The client has closed the connection, which does not affect later ones.
        }
        (_answer, _running) = (null, null);
    }

    private void Hear(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assert) _errors.Enqueue(text.ReplaceLineEndings(" | "));
    }
}
