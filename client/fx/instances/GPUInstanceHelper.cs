/*
 * Holds two static stores: the template paths that GPUInstanceGlobalRenderer reads from its
 * tables, and the frame times taken while zombies are at the wall. The wall's callbacks keep the
 * current count, FrameUpdate adds a frame to the sums for that count, and SendEvent reports the
 * sums for the count of that moment. ResetStatic empties both stores, so templates must be
 * registered again after it.
 */
using System;
using System.Collections.Generic;
using System.Text;
using Cinderhold;

namespace GPUInstanceRenderer;

/// <summary>
/// Maps each kind of zombie to its templates: one for drawing it in a crowd, and one for graphics cards without instancing. It also
/// measures the frame times of the crowd at the wall.
/// </summary>
public static class GPUInstanceHelper
{
    public class Data
    {
        public string key = "", customSkinPath = "", gpuInstancePath = "";
    }

    private static readonly Dictionary<string, Data> smartTemplateDic = new(StringComparer.OrdinalIgnoreCase);
    private static bool wallVisible;
    private static int wallZombiesCount;

    // The measured frames and seconds, by the number of zombies at the wall.
    private static readonly Dictionary<int, int> frameCounts = [];
    private static readonly Dictionary<int, float> timeCost = [];

    /// <summary>
    /// A key that is already there, in upper or lower case, gets the new paths.
    /// </summary>
    public static void RegistetConverter(string key, string customSkinPath, string gpuInstancePath) =>
        smartTemplateDic[key] = new Data { key = key, customSkinPath = customSkinPath, gpuInstancePath = gpuInstancePath };

    public static Data? TryGetTemplatePathData(string key) => smartTemplateDic.GetValueOrDefault(key);

    public static void OnWallZombiesAdded(int count) => wallZombiesCount += count;
    /// <summary>
    /// Stops at 0: with 3 zombies at the wall, taking away 5 leaves 0, not -2.
    /// </summary>
    public static void OnWallZombiesDisposed(int count) => wallZombiesCount = Math.Max(0, wallZombiesCount - count);
    public static void OnWallAppear() => wallVisible = true;

    public static void OnWallDisappear()
    {
    }

    public static void FrameUpdate(float deltaTime)
    {
        if (!wallVisible || wallZombiesCount <= 0) return;
        // Three frames of 0.02 seconds with 20 zombies give frameCounts[20] = 3 and timeCost[20] =
        // 0.06.
        frameCounts[wallZombiesCount] = frameCounts.GetValueOrDefault(wallZombiesCount) + 1;
        timeCost[wallZombiesCount] = timeCost.GetValueOrDefault(wallZombiesCount) + deltaTime;
    }

    public static void SendEvent()
    {
        // Without a measured frame for the present count there is nothing to send. A count found
        // in frameCounts is also in timeCost, since FrameUpdate writes both.
        if (!wallVisible || wallZombiesCount <= 0 || !frameCounts.TryGetValue(wallZombiesCount, out int frames)) return;
        var parameters = ClientConfig.GetPhoneBaseInfo(int.MinValue);
        parameters["SupportStatus"] = GPUInstanceGlobalRenderer.SupportStatus.ToString();
        parameters["ZombieCount"] = wallZombiesCount;
        parameters["TimeCost"] = timeCost[wallZombiesCount];
        parameters["FrameCount"] = frames;
        DataCountUtils.SetEvent("WallZombieSample", parameters);
    }

    public static string Description()
    {
        var report = new StringBuilder("===Template conversions===\n");
        foreach (var data in smartTemplateDic.Values)
            report.Append($"key={data.key}\ncs={data.customSkinPath}\ngir={data.gpuInstancePath}\n----------------\n");
        return report.ToString();
    }

    public static void ResetStatic()
    {
        smartTemplateDic.Clear();
        frameCounts.Clear();
        timeCost.Clear();
        (wallVisible, wallZombiesCount) = (false, 0);
    }
}
