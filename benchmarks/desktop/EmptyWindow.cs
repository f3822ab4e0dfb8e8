using SDL;
using static SDL.SDL3;

namespace Cinderhold.Benchmarks;

/// <summary>The minimal program with a window: opens it, draws one empty frame, and ends.</summary>
internal static unsafe class EmptyWindow
{
    public const string Option = "--empty-window";

    public static int Show()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"); // as the game does
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        var renderer = SDL_CreateRenderer(SDL_CreateWindow("empty", 540, 960, SDL_WindowFlags.SDL_WINDOW_OPENGL), "opengl");
        SDL_RenderClear(renderer);
        bool isDrawn = SDL_RenderPresent(renderer);
        SDL_Quit();
        return isDrawn ? 0 : 1;
    }
}
