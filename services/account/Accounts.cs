/*
 * Keeps the accounts and their platform logins in two tables, where a login row names its account
 * and holds the digest of its token. Enter and Bind check a login together with its token through
 * Proven, and write login rows through SetLogin. Unbind, Find and SetConsent look a login up by
 * the token's digest instead. TakeOver fills the tables from a file and belongs before the first
 * Enter, since it imports only while there are no accounts.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Cinderhold.Services.Storage;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Account;

/// <summary>The accounts, and the platform logins that belong to each.</summary>
internal sealed class Accounts(Database database)
{
    private const int FirstId = 10001, LongestLogin = 64;

    /// <summary>
    /// Stored digests are compared as text, here and in LoginTokens, so another hash or letter case
    /// would make the existing tokens fail.
    /// </summary>
    public static string Digest(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    /// <summary>
    /// Returns the account of a login, and creates it at the first login. Null if the token differs from that of the first login.
    /// </summary>
    public Account? Enter(string login, string token) => login.Length > LongestLogin ? null : database.Run(db =>
    {
        // A known login never gets a second account: with the wrong token, Proven returns null.
        if (OwnerOf(db, login) != null) return Proven(db, login, token);
        // On an empty table max(id) + 1 is NULL, so the first account gets 10001; after 10001 and
        // 10002 comes 10003.
        int id = (int)(db.Number($"SELECT max(id) + 1 FROM accounts") ?? FirstId);
        var account = new Account(id, $"Keeper {id}");
        db.Execute($"INSERT INTO accounts (id, name) VALUES ({id}, {account.Name})");
        SetLogin(db, login, id, Digest(token));
        return account;
    });

    /// <summary>Adds another login to the account of an existing one.</summary>
    public Account? Bind(string login, string token, string newLogin, string newToken, string name) => database.Run(db =>
    {
        var account = Proven(db, login, token);
        if (account == null || newLogin.Length is 0 or > LongestLogin || newToken == "") return null;
        // A login of another account is refused, but one that already belongs to this account
        // passes and gets the new token.
        if (OwnerOf(db, newLogin) is { } owner && owner != account.Id) return null;
        SetLogin(db, newLogin, account.Id, Digest(newToken));
        // An empty name keeps the current one; the logins have changed by then.
        if (name == "") return account;
        db.Execute($"UPDATE accounts SET name = {name} WHERE id = {account.Id}");
        return account with { Name = name };
    });

    /// <summary>Removes the login with this token, unless it is the account's only one.</summary>
    public bool Unbind(string token) => database.Run(db => 0 < db.Execute($"""
        DELETE FROM logins WHERE login = (
            SELECT login FROM logins AS one
            WHERE digest = {Digest(token)} AND (SELECT count(*) FROM logins WHERE account = one.account) > 1)
        """));

    /// <summary>
    /// Accounts are selected by IN, so one with several logins of the same digest is still listed
    /// once.
    /// </summary>
    public List<Account> Find(string token) => database.Run(db =>
        db.Rows($"SELECT id, name FROM accounts WHERE id IN (SELECT account FROM logins WHERE digest = {Digest(token)})", Read));

    /// <param name="token">The token of one of the account's logins.</param>
    public bool SetConsent(int id, string token, string open) => open is "0" or "1" or "2" && database.Run(db => 0 < db.Execute($"""
        UPDATE accounts SET consent = {open} WHERE id = {id} AND id IN (SELECT account FROM logins WHERE digest = {Digest(token)})
        """));

    /// <summary>Imports the accounts of an older accounts.json, unless the database already contains accounts.</summary>
    public void TakeOver(string folder)
    {
        string file = Path.Combine(folder, "accounts.json");
        if (!File.Exists(file)) return;
        try
        {
            var stored = JsonSerializer.Deserialize<List<StoredAccount>>(File.ReadAllBytes(file)) ?? [];
            database.Run(db =>
            {
                // This leaves only the lambda, so the file is still renamed below.
                if (db.Number($"SELECT count(*) FROM accounts") > 0) return;
                foreach (var account in stored)
                {
                    db.Execute($"INSERT INTO accounts (id, name, consent) VALUES ({account.Id}, {account.Name}, {account.Consent ?? ""})");
                    foreach (var (login, digest) in account.Logins ?? []) SetLogin(db, login, account.Id, digest);
                }
            });
            // The rename follows the import. If the process ends between the two, the next start
            // finds accounts, skips the import and only renames.
            File.Move(file, file + ".taken", overwrite: true);
        }
        catch (Exception error) when (error is JsonException or SqliteException)
        {
            // The rename keeps the next start from reading the same file again, and this start
            // goes on without its accounts.
            File.Move(file, file + ".damaged", overwrite: true);
            Console.Error.WriteLine($"{file}: expected a list of accounts, got: {error.Message} It is kept as {file}.damaged.");
        }
    }

    private static Account Read(SqliteDataReader row) => new(row.GetInt32(0), row.GetString(1));

    private static long? OwnerOf(Transaction db, string login) => db.Number($"SELECT account FROM logins WHERE login = {login}");

    /// <summary>
    /// The result is null both for an unknown login and for a wrong token.
    /// </summary>
    private static Account? Proven(Transaction db, string login, string token) =>
        db.Row($"SELECT id, name FROM accounts JOIN logins ON account = id WHERE login = {login} AND digest = {Digest(token)}", Read);

    /// <summary>
    /// REPLACE lets Bind change the token of a login that is already stored.
    /// </summary>
    private static void SetLogin(Transaction db, string login, int account, string digest) =>
        db.Execute($"INSERT OR REPLACE INTO logins (login, account, digest) VALUES ({login}, {account}, {digest})");

    public sealed record Account(int Id, string Name);

    /// <param name="Logins">Digests of the tokens, by login.</param>
    private sealed record StoredAccount(int Id, string Name, string? Consent, Dictionary<string, string>? Logins);
}
