using System;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>Chooses the lines of the log that the player's terminal shows. The file gamelog.txt has all of them.</summary>
public static class Terminal
{
    // The client logs each restart as an error, for example when the language changes.
    public static bool Shows(string text, LogKind kind) =>
        kind is not (LogKind.Info or LogKind.Warning) && !text.EndsWith(MainReloadManager.Announcement, StringComparison.Ordinal);
}
