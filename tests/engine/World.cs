using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Tests.Engine;

/// <summary>A new, empty engine with a clock that the test advances. Errors in the log are recorded.</summary>
public sealed class World : IDisposable
{
    public List<string> Errors { get; } = [];

    public World()
    {
        GameLoop.Reset();
        Time.IsStepped = true;
        D.LimitTreadId = Environment.CurrentManagedThreadId; // each test may run on another thread: this is the main one
        Log.Written += Keep;
    }

    public void Step(int frames = 1, float seconds = 0.02f)
    {
        for (int i = 0; i < frames; i++) GameLoop.Step(seconds);
    }

    public void Dispose()
    {
        Log.Written -= Keep;
        GameLoop.Reset();
        Time.IsStepped = false;
    }

    private void Keep(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text);
    }
}
