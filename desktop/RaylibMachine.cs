using System;
using System.Diagnostics;
using System.Globalization;
using Cinderhold.Engine;
using Raylib_cs;

namespace Cinderhold.Desktop;

internal sealed class RaylibMachine : IMachine
{
    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public string LanguageCode => CultureInfo.InstalledUICulture.TwoLetterISOLanguageName;
    public string DeviceModel => $"{Environment.MachineName} ({Environment.OSVersion.Platform})";
    public int TargetFrameRate { set => Raylib.SetTargetFPS(value); }

    // The address is passed as a single argument without a shell, so it cannot start any other program.
    public void OpenInBrowser(string address)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo("xdg-open", [address]) { UseShellExecute = false });
        }
        catch (Exception exception)
        {
            Log.Warning($"the browser could not be opened for {address}: {exception.Message}");
        }
    }
}
