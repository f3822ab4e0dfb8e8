using System;
using System.Globalization;
using System.Net.NetworkInformation;

namespace Cinderhold.Engine;

/// <summary>The machine that the game runs on, as far as the game may use it.</summary>
public static class Machine
{
    /// <summary>Set by the program that opens the window; without one, a machine that only remembers.</summary>
    public static IMachine Current { get; set; } = new Headless();

    /// <summary>The game's version, "a.b.c".</summary>
    public static string Version => "1.0.0";
    public static string Identifier => "com.cinderhold.game";

#if DEBUG
    public static bool IsDebugBuild => true;
#else
    public static bool IsDebugBuild => false;
#endif

    /// <summary>It is in some network; whether a server answers there is another matter.</summary>
    public static bool IsNetworkReachable => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// Opens an absolute http or https address in the browser. Anything else could start a program, and is refused.
    /// </summary>
    public static bool OpenUrl(string? address)
    {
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
