using System;
using System.IO;
using System.Text;
using System.Text.Json.Nodes;
using Cinderhold;

namespace GameUpdate;

/// <summary>Remembers where a newer game is found, until this one has been replaced.</summary>
public partial class DownloadVersionStep
{
    private const string INSTALL_FILE = "install.txt";

    /// <summary>Stores the address; an empty one forgets it.</summary>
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

    /// <summary>The stored address; empty when there is none, or when this is already the newer game.</summary>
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

    /// <summary>The update makes the folder; without it there is nothing to store beside.</summary>
    private static string? GetSaveFileName()
    {
        if (string.IsNullOrEmpty(ClientConfig.UPDATA_DIR)) return null;
        string folder = Path.Combine(ClientConfig.UPDATA_DIR, "ver");
        return Directory.Exists(folder) ? Path.Combine(folder, INSTALL_FILE) : null;
    }
}
