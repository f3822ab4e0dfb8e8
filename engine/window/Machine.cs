using System;
using System.Globalization;
using System.Net.NetworkInformation;

namespace Cinderhold.Engine;

/// <summary>Information about the machine and functions of its operating system.</summary>
public static class Machine
{
    /// <summary>Set by the program that opens the window. The default does nothing.</summary>
    public static IMachine Current { get; set; } = new Headless();

    /// <summary>The game's version, in the form "a.b.c".</summary>
    public static string Version => "1.0.0";
    public static string Identifier => "com.cinderhold.game";

#if DEBUG
    public static bool IsDebugBuild => true;
#else
    public static bool IsDebugBuild => false;
#endif

    /// <summary>Whether the machine is connected to any network. A server need not be reachable.</summary>
    public static bool IsNetworkReachable => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// Opens an absolute http or https address in the browser, for a click of the player. Other addresses are refused, since they could
    /// start a program.
    /// </summary>
    public static bool OpenUrl(string? address)
    {
        // Scripts can set some addresses, and call what opens them.
        if (WidgetInput.EventTouch == null) return false;
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url) || url.Scheme != "https" && url.Scheme != "http")
        {
            Log.Warning($"not opened, since it is no web address: {address}");
            return false;
        }
        Current.OpenInBrowser(url.AbsoluteUri);
        return true;
    }

    private sealed class Headless : IMachine
    {
        public string Clipboard { get; set; } = "";
        public string LanguageCode => CultureInfo.InstalledUICulture.TwoLetterISOLanguageName;
        public string DeviceModel => "none";
        public int TargetFrameRate { set { } }
        public void OpenInBrowser(string address) => Log.Info($"would open {address}");
    }
}
