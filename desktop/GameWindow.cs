using System;
using System.IO;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Raylib_cs;

namespace Cinderhold.Desktop;

/// <summary>Opens the window, passes its input to the engine, and runs the game frame by frame.</summary>
public sealed class GameWindow : IDisposable
{
    private const int FrameRate = 60, LeastWidth = 320, LeastHeight = 480;
    private const string NoWindow = "No window could be opened: is there a display with OpenGL 3.3?";

    private readonly RaylibInput _input = new();
    private readonly RaylibSound _sound = new();
    private readonly WakefulScreen _wakefulScreen = new();
    private readonly GlGraphics _graphics;
    private string _title;

    /// <param name="width">The width in pixels; 0 for the tallest portrait window that fits on the display.</param>
    public GameWindow(string title, int width = 0, int height = 0, bool silent = false)
    {
        if (!WindowLibrary.HasDisplay()) throw new InvalidOperationException(NoWindow);
        _title = Screen.Title = title;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        bool fit = width == 0;
        Raylib.InitWindow(fit ? 540 : width, fit ? 960 : height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException(NoWindow);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error); // warnings help only if the window cannot be opened
        Gl.Load();
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        ReadDisplay();
        if (fit) FitToScreen();
        Raylib.SetExitKey(KeyboardKey.Null); // Escape must not close the window, since the game uses it
        Machine.Current = new RaylibMachine();
        ReadSize();
        SkiaImages.Install();
        SkiaFonts.Install();
        DriverMemory.KeepBetweenFrames();
        Graphics.Device = _graphics = new GlGraphics();
        SystemInfo.Graphics = GlCard.Read();
        if (!silent) _sound.Start();
    }

    /// <summary>Called when the window's close button is pressed.</summary>
    public Action OnCloseButton { get; set; } = GameLoop.Quit;

    /// <summary>
    /// Runs until the player closes the window, the game quits, the number of frames is reached, or the condition is true.
    /// </summary>
    public void Run(int frames = -1, Func<bool>? until = null)
    {
        // The frame rate is limited here too, since some animations advance per frame and not every display has vertical sync.
        Raylib.SetTargetFPS(FrameRate);
        using var remote = RemoteControl.Open(this);
        Action<float> step = remote != null ? remote.Step : Step;
        while (!GameLoop.IsQuitting && frames-- != 0 && until?.Invoke() != true)
        {
            step(Raylib.GetFrameTime());
            if (Raylib.WindowShouldClose()) OnCloseButton();
        }
        GameLoop.End();
    }

    /// <summary>Runs one frame, from reading the input to drawing. Its duration is given in seconds.</summary>
    public void Step(float seconds)
    {
        ReadSize(); // the pointer's position is measured from the lower edge, so the size must be current
        Step(seconds, _input.Read());
    }

    internal void Step(float seconds, InputFrame input)
    {
        ReadSize();
        if (_title != Screen.Title) Raylib.SetWindowTitle(_title = Screen.Title);
        GameLoop.SetPaused(Raylib.IsWindowMinimized());
        GameLoop.SetFocused(Raylib.IsWindowFocused());
        Input.Feed(input);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Raylib_cs.Color(0x17, 0x34, 0x3D, 0xFF));
        ScriptGate.Enter();
        try
        {
            _graphics.BeginFrame();
            GameLoop.Step(seconds);
            _graphics.EndFrame();
        }
        finally
        {
            ScriptGate.Exit();
        }
        Raylib.EndDrawing();
        _wakefulScreen.Update();
    }

    /// <summary>Shrinks the window proportionally until it fits on the display, and centers it.</summary>
    public void KeepOnDisplay()
    {
        const int titleBar = 80;
        var display = Screen.DisplaySize;
        float share = Math.Min(1, Math.Min((float)display.X / Screen.Width, (float)(display.Y - titleBar) / Screen.Height));
        if (share <= 0) return;
        int width = (int)(Screen.Width * share), height = (int)(Screen.Height * share);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((display.X - width) / 2, (display.Y - height) / 2);
    }

    /// <summary>Saves the last drawn frame as a PNG file.</summary>
    public void SavePicture(string file)
    {
        var picture = Raylib.LoadImageFromScreen();
        bool saved = Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        if (!saved) throw new IOException($"{file}: the picture could not be written");
    }

    public void Dispose()
    {
        _input.Dispose();
        _sound.Dispose();
        _wakefulScreen.Dispose();
        Graphics.Device = new RecordingGraphics();
        Raylib.CloseWindow();
    }

    private static void ReadSize() =>
        Screen.SetSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), 96 * Raylib.GetWindowScaleDPI().X);

    private static void ReadDisplay()
    {
        int monitor = Raylib.GetCurrentMonitor();
        Screen.DisplaySize = new Vector2Int(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    private static void FitToScreen()
    {
        var display = Screen.DisplaySize;
        int height = Math.Clamp(display.Y * 85 / 100, 640, 1920), width = height * 9 / 16;
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((display.X - width) / 2, (display.Y - height) / 2);
    }
}
