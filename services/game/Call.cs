using System;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Game;

/// <summary>The context of a request for its handler.</summary>
/// <param name="Player">The player who sent the request, as proven by the login.</param>
/// <param name="Db">The transaction of the request.</param>
/// <param name="Now">The current time in milliseconds since 1970.</param>
public sealed record Call(long Player, Transaction Db, long Now)
{
    internal Action? Committed { get; private set; }

    /// <summary>
    /// Registers an action that runs after the changes have been stored, outside the transaction, for example to notify other
    /// services.
    /// </summary>
    public void AfterCommit(Action action) => Committed += action;
}
