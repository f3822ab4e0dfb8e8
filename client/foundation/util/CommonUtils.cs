using System;
using System.Diagnostics;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Helper methods for the operating system, the pointer and textures.</summary>
public partial class CommonUtils
{
    /// <summary>The time since 1970 in seconds, or in milliseconds.</summary>
    public static long GetTimeStamp(bool bflag = true) => TimeUtils.GetLocalTimeMilliseconds(bflag);

    public static int GetTickCount() => Environment.TickCount;

    /// <summary>Kills the process without saving anything. The shell has a method that quits properly.</summary>
    public static void QuitGame() => Process.GetCurrentProcess().Kill();

    /// <summary>Loads the list of a bundle's content from the bundle.</summary>
    public static EngineObject? LoadManifest(AssetBundle bundle) => bundle.LoadAsset("manifest");

    public static Sprite CreateSprite(Texture2D texture, float pivotX, float pivotY) =>
        new(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(pivotX, pivotY));

    /// <summary>Finds the collider under the pointer; the distance is -1 when there is none.</summary>
    public static RayHit MousePhysicsHit(Camera camera) =>
        Physics.Raycast(camera.ScreenRay(Input.PointerPosition), out var hit) ? hit : new RayHit { Distance = -1 };

    public static RenderTexture CreateRenderTexture(int width, int height, int depth, bool useMipMap) =>
        new(width, height, depth, mipmaps: useMipMap);

    /// <summary>Creates a texture for drawing an atlas: with smooth filtering, without repetition, and allocated at once.</summary>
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
