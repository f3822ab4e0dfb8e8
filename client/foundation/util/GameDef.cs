using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The screen size for which the interface was designed, and the size of the real screen in the same units.</summary>
public static class GameDef
{
    public const int DesignScreenWidth = 1334;
    public const int DesignScreenHeight = 750;
    public const int ActiveScreenWidth = 1334;

    private static float Aspect => (float)Screen.Width / Screen.Height;

    private static bool IsWide => Aspect >= (float)DesignScreenWidth / DesignScreenHeight;

    public static int GetRealScreenWidth() => IsWide ? (int)MathF.Ceiling(Aspect * DesignScreenHeight) : DesignScreenWidth;

    public static int GetRealScreenHeight() => IsWide ? DesignScreenHeight : (int)MathF.Ceiling(DesignScreenWidth / Aspect);
}
