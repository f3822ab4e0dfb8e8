using System;
using System.Diagnostics;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Odds and ends of the machine, the pointer and textures.</summary>
public partial class CommonUtils
{
    /// <summary>Seconds, or milliseconds, since 1970.</summary>
    public static long GetTimeStamp(bool bflag = true) => TimeUtils.GetLocalTimeMilliseconds(bflag);

    public static int GetTickCount() => Environment.TickCount;

    /// <summary>Ends the program on the spot; nothing is put away. The shell has a way to quit that does.</summary>
    public static void QuitGame() => Process.GetCurrentProcess().Kill();

    /// <summary>The list that a bundle brings of what is in it.</summary>
    public static EngineObject? LoadManifest(AssetBundle bundle) => bundle.LoadAsset("manifest");

    public static Sprite CreateSprite(Texture2D texture, float pivotX, float pivotY) =>
        new(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(pivotX, pivotY));

    /// <summary>What lies under the pointer; the distance is -1 when nothing does.</summary>
    public static RayHit MousePhysicsHit(Camera camera) =>
        Physics.Raycast(camera.ScreenRay(Input.PointerPosition), out var hit) ? hit : new RayHit { Distance = -1 };

    public static RenderTexture CreateRenderTexture(int width, int height, int depth, bool useMipMap) =>
        new(width, height, depth, mipmaps: useMipMap);

    /// <summary>A texture to draw an atlas into: smooth, without a border that wraps around, and there at once.</summary>
    public static RenderTexture CreateDyanmicAtlasRenderTexture(int width, int height, int depth, TextureFormat format)
    {
        var texture = new RenderTexture(width, height, depth, format) { Filter = TextureFilter.Bilinear, Wrap = TextureWrap.Clamp };
        texture.Create();
        return texture;
    }

    public static void SetQualitySettingsLevel(int level)
    {
        if (level < Quality.Levels.Count) Quality.Select(level);
    }

    public static Uri GetSystemUri(string text) => new(text);

    public static Texture2D ScaleTexture(Texture2D source, int targetWidth, int targetHeight)
    {
        var scaled = new Texture2D(targetWidth, targetHeight, source.Format);
        for (var y = 0; y < targetHeight; y++)
            for (var x = 0; x < targetWidth; x++)
                scaled.SetPixel(x, y, source.GetPixelBilinear((float)x / targetWidth, (float)y / targetHeight));
        scaled.Apply();
        return scaled;
    }

    public static string? ReplaceStr(string? text, string target, string replacement) => text?.Replace(target, replacement);

    public static void RunGc()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
