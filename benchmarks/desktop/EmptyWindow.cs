using Raylib_cs;

namespace Cinderhold.Benchmarks;

/// <summary>The minimal program with a window: opens it, draws one empty frame, and ends.</summary>
internal static class EmptyWindow
{
    public const string Option = "--empty-window";

    public static int Show()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(540, 960, "empty");
        Raylib.BeginDrawing();
        Raylib.EndDrawing();
        Raylib.CloseWindow();
        return 0;
    }
}
