using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Journey;

/// <summary>What a game says to a command: its output, the errors that it has logged since the last one, and why it failed.</summary>
internal sealed record Answer(List<string> Output, List<string> Errors, string? Failure)
{
    private const string Error = "error: ", Failed = "failed: ";

    /// <summary>Null if the answer breaks off before its last line.</summary>
    public static Answer? Read(string[] lines) =>
        lines is not [.. var before, var verdict] || verdict != "done" && !verdict.StartsWith(Failed) ? null : new Answer(
            [.. before.Where(line => !line.StartsWith(Error))],
            [.. before.Where(line => line.StartsWith(Error)).Select(line => line[Error.Length..])],
            verdict == "done" ? null : verdict[Failed.Length..]);
}
