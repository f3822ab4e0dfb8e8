using System;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Game;

/// <summary>What the handler of a request works with.</summary>
/// <param name="Player">Who asks; the login has proven it.</param>
/// <param name="Db">The request's own transaction.</param>
/// <param name="Now">Milliseconds since 1970.</param>
public sealed record Call(long Player, Transaction Db, long Now)
{
    internal Action? Committed { get; private set; }

    /// <summary>Runs once the request's changes are stored, outside the transaction: for telling other services.</summary>
    public void AfterCommit(Action action) => Committed += action;
}
