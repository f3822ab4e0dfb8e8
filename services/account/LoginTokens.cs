using System;
using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Cinderhold.Services.Account;

/// <summary>What the account service gives a player so that the game server knows him.</summary>
public sealed class LoginTokens
{
    private const int Bytes = 24;

    private readonly ConcurrentDictionary<string, long> _owners = new();

    public string Give(long player)
    {
        string token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));
        _owners[token] = player;
        return token;
    }

    public bool IsOf(long player, string token) => _owners.TryGetValue(token, out long owner) && owner == player;
}
