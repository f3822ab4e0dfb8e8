using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;

namespace Cinderhold.Journey;

/// <summary>A file in journey/chapters, with its steps and the names of the chapters that must run before it.</summary>
internal sealed partial record Chapter(string Name, List<string> Needs, List<Chapter.Step> Steps)
{
    private const string Folder = "journey/chapters";

    public sealed record Step(string Name, List<string> AllowedErrors, List<Command> Commands);

    public sealed record Command(string Where, string[] Words);

    /// <summary>
    /// Returns the given chapters and those that they require, in the order of their files; all chapters if none is given.
    /// </summary>
    public static List<Chapter> Choose(string[] names)
    {
        var all = ReadAll();
        var wanted = new HashSet<string>();
        foreach (string name in names) Want(name);
        return all.FindAll(chapter => names.Length == 0 || wanted.Contains(chapter.Name));

        void Want(string name)
        {
            if (wanted.Add(name)) Named(name).Needs.ForEach(Want);
        }
    }

    public static Chapter Named(string name) => ReadAll().Find(chapter => chapter.Name == name)
        ?? throw new JourneyException($"there is no chapter {name}, only {string.Join(", ", ReadAll().Select(chapter => chapter.Name))}");

    /// <summary>Splits a line at spaces, except within double quotes.</summary>
    public static string[] WordsOf(string line) => [.. Word().Matches(line).Select(word => word.Value.Replace("\"", ""))];

    private static List<Chapter> ReadAll() => [.. Directory.GetFiles(Folder, "*.steps").Order().Select(Read)];

    private static Chapter Read(string file)
    {
        // The number before the name determines the order.
        var chapter = new Chapter(Path.GetFileNameWithoutExtension(file).Split('-', 2)[^1], [], []);
        foreach (var (index, line) in File.ReadLines(file).Index())
        {
            switch (WordsOf(line))
            {
                case [] or [['#', ..], ..]: break;
                case ["needs", .. var names]: chapter.Needs.AddRange(names); break;
                case ["step", var name]: chapter.Steps.Add(new Step(name, [], [])); break;
                case var _ when chapter.Steps.Count == 0:
                    throw new JourneyException($"{file}:{index + 1}: expected \"step NAME\", got {line}");
                case ["allow", var error]: chapter.Steps[^1].AllowedErrors.Add(error); break;
                case var words: chapter.Steps[^1].Commands.Add(new Command($"{file}:{index + 1}", words)); break;
            }
        }
        return chapter;
    }

    [GeneratedRegex("""("[^"]*"|[^\s"])+""")]
    private static partial Regex Word();
}
