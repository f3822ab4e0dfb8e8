using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The platform on which the game is supposed to run, even on a desktop.</summary>
public class AndroidPlatform() : BasePlatform("")
{
    public override string name => "Android";

    public static string GetPersistentDataPath() => Folders.Persistent;

    /// <summary>
    /// Returns the folder with these path components, and creates it if its parent exists. Null when the game cannot write there.
    /// </summary>
    public static string? GetPersistentDataPath(string[] components)
    {
        try
        {
            string path = Path.DirectorySeparatorChar + string.Join(Path.DirectorySeparatorChar, components);
            if (!Directory.Exists(Path.GetDirectoryName(path))) return null;
            Directory.CreateDirectory(path);
            return PlatformManager.IsDirectoryWritable(path) ? path : null;
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.ToString(), OutputLogger.LoggingTarget.Runtime);
            return null;
        }
    }

    public static string? persistentDataPathInternal =>
        GetPersistentDataPath(["storage", "emulated", "0", "Android", "data", Machine.Identifier, "files"])
        ?? GetPersistentDataPath(["data", "data", Machine.Identifier, "files"]);
}
