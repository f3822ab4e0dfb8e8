using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Services that other platforms have and this one has not. Scripts call them everywhere alike.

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

/// <summary>Copies nothing: the clipboard that works is that of <see cref="NativeCenter"/>.</summary>
public class ClipboardManager : Component
{
    public static void CopyToClipboard(string input) { }
}
