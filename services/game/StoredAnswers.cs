using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Game;

/// <summary>
/// The answers to the last requests of each player. They are stored together with the changes, so a request that is repeated after a
/// reconnection or a restart of the services is recognized.
/// </summary>
internal static class StoredAnswers
{
    private const int Kept = 256;

    /// <summary>Returns the answer to a request; null if it has not been handled yet.</summary>
    public static byte[]? Find(Transaction db, long player, string session, long request) =>
        db.Row($"SELECT answer FROM answers WHERE player = {player} AND session = {session} AND request = {request}",
            static row => (byte[])row[0]);

    public static void Add(Transaction db, long player, string session, long request, byte[] answer)
    {
        db.Execute($"INSERT INTO answers VALUES ({player}, {session}, {request}, {answer})");
        db.Execute($"""
            DELETE FROM answers WHERE rowid IN
                (SELECT rowid FROM answers WHERE player = {player} ORDER BY rowid DESC LIMIT -1 OFFSET {Kept})
            """);
    }
}
