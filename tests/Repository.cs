using System.IO;
using System.Runtime.CompilerServices;

namespace Cinderhold.Tests;

/// <summary>Finds the checked-in files beside the tests' source.</summary>
internal static class Repository
{
    public static string PathOf(string name) => Path.GetFullPath(Path.Combine(TestsFolder(), "..", name));

    private static string TestsFolder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
