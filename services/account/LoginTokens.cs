using System;
using System.Security.Cryptography;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Account;

/// <summary>The tokens with which a player logs in to the game server. They remain valid when the services are restarted.</summary>
public sealed class LoginTokens(Database database)
{
    private const int Bytes = 24, KeptForEachPlayer = 8;

    public string Give(long player)
    {
        string token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));
        database.Run(db =>
        {
            db.Execute($"INSERT INTO tokens (digest, player) VALUES ({Accounts.Digest(token)}, {player})");
            db.Execute($"""
                DELETE FROM tokens WHERE rowid IN
                    (SELECT rowid FROM tokens WHERE player = {player} ORDER BY rowid DESC LIMIT -1 OFFSET {KeptForEachPlayer})
                """);
        });
        return token;
    }

    public bool IsOf(long player, string token) =>
        database.Run(db => db.Number($"SELECT player FROM tokens WHERE digest = {Accounts.Digest(token)}")) == player;
}
