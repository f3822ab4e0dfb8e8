using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold.Desktop;

/// <summary>Lists the installed font files of the operating system.</summary>
public static class SystemFonts
{
    private static readonly string[] _endings = [".ttf", ".otf", ".ttc", ".otc"];

    public static List<string> Files()
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true, MaxRecursionDepth = 6 };
        return Folders().Distinct().Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*", options).Order())
            .Where(file => _endings.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase)).ToList();
    }

    private static IEnumerable<string> Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string own = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        if (OperatingSystem.IsWindows())
            return [Environment.GetFolderPath(Environment.SpecialFolder.Fonts), Path.Combine(own, "Microsoft", "Windows", "Fonts")];
        if (OperatingSystem.IsMacOS()) return [Path.Combine(home, "Library/Fonts"), "/Library/Fonts", "/System/Library/Fonts"];
        string shared = Environment.GetEnvironmentVariable("XDG_DATA_DIRS") ?? "";
        return [Path.Combine(home, ".fonts"), .. $"{own}:{shared}:/usr/local/share:/usr/share".Split(':', StringSplitOptions.RemoveEmptyEntries)
            .Select(data => Path.Combine(data, "fonts"))];
    }
}
