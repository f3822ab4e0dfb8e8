using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Services that exist on other platforms only. Scripts call them without a check of the platform, so here they do nothing.

public static class FacebookUtil
{
    public static void LogAppEvent(string logEvent, float? valueToSum = null, Dictionary<string, object>? parameters = null) { }
    public static void ShareLink(string contentURL, string contentTitle, string contentDescription, string photoURL, Action<bool>? callback) { }
    public static void LogAchievedLevelEvent(string level) { }
    public static void LogCompletedTutorialEvent(string contentId, bool success) { }
    public static void LogSearchedEvent(string contentType, string searchString, bool success) { }
    public static void LogUnlockedAchievementEvent(string description) { }
}

public static class AdvertisementUtils
{
    public static void PlayAd(string nOrderId, string strEntrance) { }
    public static void InitAdvertisement() { }
}

public static class iOSUtil
{
    public static string GetDeviceVendorIdentifier() => "";
    public static void CancelLocalNotification() { }
    public static void SendLocalNotification(string titleStr, string content, double delaySec) { }
}

/// <summary>Does nothing. <see cref="NativeCenter"/> has the clipboard that works.</summary>
public class ClipboardManager : Component
{
    public static void CopyToClipboard(string input) { }
}
