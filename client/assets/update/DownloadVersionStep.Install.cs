using System;
using System.IO;
using System.Text;
using System.Text.Json.Nodes;
using Cinderhold;

namespace GameUpdate;

// Stores the address of a newer version of the game until that version is installed.
public partial class DownloadVersionStep
{
    private const string INSTALL_FILE = "install.txt";

    /// <summary>Stores the address; an empty one deletes it.</summary>
    public static void SaveInstallUpdateInfo(string url)
    {
        try
        {
            if (GetSaveFileName() is not { } file) return;
            if (url == "") File.Delete(file);
            else File.WriteAllText(file, new JsonObject { ["ver"] = ClientConfig.appVersion, ["url"] = url }.ToJsonString(),
                new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.Message);
        }
    }

    /// <summary>The stored address; empty if there is none or the newer version is already installed.</summary>
    public static string GetNewInstallUrl()
    {
        try
        {
            if (GetSaveFileName() is not { } file || !File.Exists(file)) return "";
            string text = File.ReadAllText(file, Encoding.UTF8);
            if (text == "") return "";
            var stored = JsonNode.Parse(text)!.AsObject();
            string version = (string?)stored["ver"] ?? "", url = (string?)stored["url"] ?? "";
            if (version != "" && url != "" && version.Equals(ClientConfig.appVersion, StringComparison.OrdinalIgnoreCase)) return url;
            File.Delete(file);
            return "";
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.Message);
            return "";
        }
    }

    /// <summary>Null if the update has not created its folder yet.</summary>
    private static string? GetSaveFileName()
    {
        if (string.IsNullOrEmpty(ClientConfig.UPDATA_DIR)) return null;
        string folder = Path.Combine(ClientConfig.UPDATA_DIR, "ver");
        return Directory.Exists(folder) ? Path.Combine(folder, INSTALL_FILE) : null;
    }
}
