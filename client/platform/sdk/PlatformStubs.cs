using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Services that exist only on other platforms. Scripts call them without checking the platform, so these methods do nothing.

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

/// <summary>Does nothing. The working clipboard is in <see cref="NativeCenter"/>.</summary>
public class ClipboardManager : Component
{
    public static void CopyToClipboard(string input) { }
}
