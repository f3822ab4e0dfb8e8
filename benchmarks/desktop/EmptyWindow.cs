using Raylib_cs;

namespace Cinderhold.Benchmarks;

/// <summary>The least that a program with a window can do: open it, draw one empty picture, and end.</summary>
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
