using System;
using System.Diagnostics.CodeAnalysis;

namespace Cinderhold.Services.Game;

/// <summary>Thrown by a handler that refuses a request. Whatever the handler has written is undone.</summary>
/// <param name="reason">The key of the text that the player reads, from content/texts/refusals.tsv.</param>
public sealed class Refusal(string reason) : Exception(reason)
{
    public static void Unless([DoesNotReturnIf(false)] bool isAllowed, string reason)
    {
        if (!isAllowed) throw new Refusal(reason);
    }
}
