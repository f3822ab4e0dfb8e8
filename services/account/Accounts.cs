using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Cinderhold.Services.Account;

/// <summary>Who has an account, and with which platform accounts its owner may come in. Kept in one file.</summary>
internal sealed class Accounts
{
    private const int FirstId = 10001;

    private readonly string _file;
    private readonly List<Account> _accounts;

    // Requests come on many threads.
    private readonly object _lock = new();

    public Accounts(string folder)
    {
        Directory.CreateDirectory(folder);
        _file = Path.Combine(folder, "accounts.json");
        _accounts = File.Exists(_file) ? JsonSerializer.Deserialize<List<Account>>(File.ReadAllBytes(_file)) ?? [] : [];
    }

    /// <summary>The account of this login, made when it is the first; none when the token is not the one that the login began with.</summary>
    public Account? Enter(string login, string token)
    {
        lock (_lock)
        {
            var account = _accounts.Find(one => one.Logins.ContainsKey(login));
            if (account != null) return account.Knows(login, token) ? account : null;
            account = new Account { Id = FirstId + _accounts.Count, Name = $"Keeper {FirstId + _accounts.Count}" };
            account.Logins[login] = Digest(token);
            _accounts.Add(account);
            Save();
            return account;
        }
    }

    /// <summary>Lets a second login into the account of the first.</summary>
    public Account? Bind(string login, string token, string newLogin, string newToken, string name)
    {
        lock (_lock)
        {
            var account = _accounts.Find(one => one.Knows(login, token));
            if (account == null || newLogin == "" || newToken == "" || _accounts.Exists(one => one != account && one.Logins.ContainsKey(newLogin))) return null;
            account.Logins[newLogin] = Digest(newToken);
            if (name != "") account.Name = name;
            Save();
            return account;
        }
    }

    /// <summary>Shuts the account to the login that this token proves. The last one stays, or nobody could come in again.</summary>
    public bool Unbind(string token)
    {
        lock (_lock)
        {
            string digest = Digest(token);
            foreach (var account in _accounts)
                foreach (var (login, known) in account.Logins)
                {
                    if (known != digest || account.Logins.Count < 2) continue;
                    account.Logins.Remove(login);
                    Save();
                    return true;
                }
            return false;
        }
    }

    public List<Account> Find(string token)
    {
        string digest = Digest(token);
        lock (_lock) return _accounts.FindAll(account => account.Logins.ContainsValue(digest));
    }

    public bool SetConsent(int id, string open)
    {
        lock (_lock)
        {
            var account = _accounts.Find(one => one.Id == id);
            if (account == null) return false;
            account.Consent = open;
            Save();
            return true;
        }
    }

    private void Save()
    {
        File.WriteAllBytes(_file + ".new", JsonSerializer.SerializeToUtf8Bytes(_accounts));
        File.Move(_file + ".new", _file, overwrite: true);
    }

    private static string Digest(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    public sealed class Account
    {
        public int Id { get; set; }
        public string Name { get; set; } = "";

        /// <summary>Whether the owner allows the use of personal data: 0 no, 1 yes in Europe, 2 yes elsewhere.</summary>
        public string Consent { get; set; } = "";

        /// <summary>Digests of the tokens, by login.</summary>
        public Dictionary<string, string> Logins { get; set; } = [];

        public bool Knows(string login, string token) => Logins.TryGetValue(login, out string? digest) && digest == Digest(token);
    }
}
