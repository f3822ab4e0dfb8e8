using System;
using System.IO;

namespace Cinderhold.Tests;

/// <summary>Finds the checked-in files of the project in whose folder the tests were built, also after the folder was renamed.</summary>
internal static class Repository
{
    private static readonly string _folder = Find(new DirectoryInfo(AppContext.BaseDirectory));

    public static string PathOf(string name) => Path.Combine(_folder, name);

    private static string Find(DirectoryInfo folder) =>
        File.Exists(Path.Combine(folder.FullName, "Cinderhold.slnx")) ? folder.FullName : Find(folder.Parent!);
}
