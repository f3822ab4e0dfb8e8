using System.IO;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>The shaders that come with the engine.</summary>
internal static class BuiltInShaders
{
    private const string Folder = "shaders/";

    /// <summary>
    /// The declarations in front of every shader's source, and the vertex stage of shaders that have none of their own.
    /// </summary>
    public static readonly string Common = Text("common.glsl"), Vertex = Text("vertex.glsl");

    public static void LoadAll()
    {
        foreach (var name in Assembly.GetExecutingAssembly().GetManifestResourceNames())
            if (name.StartsWith(Folder) && name is not (Folder + "common.glsl" or Folder + "vertex.glsl")) Shader.Load(Text(name[Folder.Length..]), name);
    }

    public static Shader FindOrStandIn(string name)
    {
        if (Shader.Find(name) is { } found) return found;
        Log.Error($"no shader '{name}'; a stand-in is shown");
        return Shader.StandIn;
    }

    private static string Text(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(Folder + name)!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
