namespace Cinderhold.Engine;

/// <summary>What the game asks of the machine beyond drawing, sound and input. The desktop answers.</summary>
public interface IMachine
{
    string Clipboard { get; set; }
    /// <summary>The two-letter code of the player's language.</summary>
    string LanguageCode { get; }
    string DeviceModel { get; }
    /// <summary>Frames a second; 0 lets the screen decide.</summary>
    int TargetFrameRate { set; }
    /// <summary>Opens an address in the browser.</summary>
    void OpenInBrowser(string address);
}
