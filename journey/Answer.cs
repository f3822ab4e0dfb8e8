using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Journey;

/// <summary>
/// The answer of the game to a command: its output, the errors logged since the last answer, and the reason if it failed.
/// </summary>
internal sealed record Answer(List<string> Output, List<string> Errors, string? Failure)
{
    private const string Error = "error: ", Failed = "failed: ";

    /// <summary>Reads an answer; null if it is incomplete.</summary>
    public static Answer? Read(string[] lines) =>
        lines is not [.. var before, var verdict] || verdict != "done" && !verdict.StartsWith(Failed) ? null : new Answer(
            [.. before.Where(line => !line.StartsWith(Error))],
            [.. before.Where(line => line.StartsWith(Error)).Select(line => line[Error.Length..])],
            verdict == "done" ? null : verdict[Failed.Length..]);
}
