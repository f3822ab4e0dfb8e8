namespace Cinderhold.Engine;

/// <summary>
/// What the game needs from the operating system, apart from drawing, sound and input. The desktop program implements it.
/// </summary>
public interface IMachine
{
    string Clipboard { get; set; }
    /// <summary>The two-letter code of the system's language.</summary>
    string LanguageCode { get; }
    string DeviceModel { get; }
    /// <summary>The number of frames a second; 0 follows the display.</summary>
    int TargetFrameRate { set; }
    /// <summary>Opens an address in the browser.</summary>
    void OpenInBrowser(string address);
}
