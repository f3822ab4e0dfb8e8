using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Cinderhold.Services;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Communication;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Damages the database in many ways, and checks that the services go on from its newest good copy.</summary>
public sealed class SavesTests : IDisposable
{
    private const int Players = 20, Player = 10005, PageSize = 4096;

    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-saves-").FullName;

    private string File => Path.Combine(_folder, Database.FileName);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [DllImport("libc")]
    private static extern int setfsuid(int user);

    private static void Garble(string file, int page, int count = 1)
    {
        var noise = new byte[count * PageSize];
        new Random(page).NextBytes(noise);
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        stream.Position = page * PageSize;
        stream.Write(noise);
    }

    private void GarbleAllButFirst() => Garble(File, 1, (int)(new FileInfo(File).Length / PageSize) - 1);

    /// <summary>Lists the accounts with their won levels and the number of buildings in their towns.</summary>
    private static string Saved(Database database) => database.Run(db => string.Join('\n', db.Rows($"""
        SELECT accounts.id, login, levels_won, (SELECT count(*) FROM plots WHERE player = accounts.id)
        FROM accounts JOIN logins ON account = accounts.id JOIN players ON players.id = accounts.id
        """, static row => $"{row[0]} {row[1]} {row[2]} {row[3]}")));

    private static Restoration LastRestoration(Database database)
    {
        var requests = new Requests(database, TimeProvider.System);
        Cinderhold.Services.Player.Players.Handle(requests, static () => 0);
        return requests.Ask(1, new CgGetRestoration());
    }

    /// <summary>Fills the database with players who have towns, won levels, answers and chat messages.</summary>
    private async Task<string> Grow()
    {
        await using var services = await LocalServices.Start(Folders.Packaged, _folder);
        for (int i = 0; i < Players; i++)
        {
            int id = 10001 + i;
            services.Database.Run(db =>
            {
                db.Execute($"INSERT INTO accounts (id, name) VALUES ({id}, {$"Keeper {id}"})");
                db.Execute($"INSERT INTO logins VALUES ({$"device {id}"}, {id}, 'digest')");
            });
            services.Requests.Ask(id, new CgEnter { StoredLevelsWon = i % 9 });
            services.Requests.Ask(id, new CgEnterTown());
            services.Requests.Ask(id, new CgWinArea { AreaId = 26 });
            services.Requests.Ask(id, new CgWinLevel { Level = 101, Coins = 50 });
        }
        services.Database.Run(db =>
        {
            var info = new byte[300];
            for (int i = 0; i < 400; i++)
                db.Execute($"INSERT INTO chat_messages (channel, time, sender, info) VALUES ('world', {i}, 101, {info})");
        });
        return Saved(services.Database);
    }

    [Fact]
    public async Task Whichever_page_is_garbled_all_accounts_towns_and_levels_stay()
    {
        string saved = await Grow();
        var whole = System.IO.File.ReadAllBytes(File);
        int pages = whole.Length / PageSize;
        Assert.True(pages > 60, $"{pages} pages");
        for (int page = 0; page < pages; page++)
        {
            System.IO.File.WriteAllBytes(File, whole);
            Garble(File, page);
            using var database = Database.Open(_folder);
            Assert.Equal((page, saved), (page, Saved(database)));
            Assert.NotEqual(0, LastRestoration(database).CopiedAt);
        }
    }

    [Fact]
    public async Task One_wrong_letter_is_found_in_a_table_and_in_its_index()
    {
        await Grow();
        var whole = System.IO.File.ReadAllBytes(File);
        string text = Encoding.Latin1.GetString(whole), login = $"device {Player}";
        int found = 0;
        for (int at = 0; (at = text.IndexOf(login, at, StringComparison.Ordinal)) >= 0; at++, found++)
        {
            var changed = (byte[])whole.Clone();
            changed[at] = (byte)'D';
            System.IO.File.WriteAllBytes(File, changed);
            using var database = Database.Open(_folder);
            Assert.Equal(Player, database.Run(db => db.Number($"SELECT account FROM logins WHERE login = {login}")));
        }
        Assert.True(found >= 2);
    }

    [Fact]
    public async Task One_wrong_bit_in_the_header_costs_nothing()
    {
        string saved = await Grow();
        var whole = System.IO.File.ReadAllBytes(File);
        // These bytes are not covered by SQLite's own check: whether the database may be changed, and its schema's format and version.
        foreach (int at in (int[])[18, 47, 60, 61, 62, 63])
            for (int bit = 1; bit < 256; bit *= 2)
            {
                var changed = (byte[])whole.Clone();
                changed[at] ^= (byte)bit;
                System.IO.File.WriteAllBytes(File, changed);
                try
                {
                    Database.Open(_folder).Dispose();
                }
                catch (InvalidDataException refusal)
                {
                    Assert.Contains("take cinderhold.db, cinderhold.db-wal and cinderhold.db-shm away", refusal.Message);
                    foreach (string ending in (string[])["", "-wal", "-shm"]) System.IO.File.Delete(File + ending);
                }
                using var database = Database.Open(_folder);
                database.Run(db => db.Execute($"INSERT OR IGNORE INTO rules_read VALUES (7, 'rule')"));
                Assert.Equal((at, bit, saved), (at, bit, Saved(database)));
            }
    }

    [Theory]
    [InlineData("a garbled newest copy", 2)]
    [InlineData("a newest copy with an unknown version", 2)]
    [InlineData("an empty newest copy", 2)]
    [InlineData("a lost database", 3)]
    [InlineData("an empty database", 3)]
    [InlineData("a database that was set aside without its journal", 3)]
    [InlineData("an unfinished copy", 3)]
    [InlineData("only garbled copies", 0)]
    [InlineData("no copies", 0)]
    public void The_newest_good_copy_takes_the_place_of_a_damaged_database(string what, int expected)
    {
        using (var database = Database.Open(_folder))
            for (int coins = 1; coins <= 4; coins++)
            {
                database.Run(db => db.Execute($"INSERT OR REPLACE INTO players (id, name, head, coins) VALUES (7, 'Isa', '', {coins})"));
                if (coins < 4) database.CopyChanges();
            }
        Garble(File, 2);
        string[] copies = [.. Directory.GetFiles(_folder, "*.copy-*").Order()];
        switch (what)
        {
            case "a garbled newest copy": Garble(copies[2], 1); break;
            case "a newest copy with an unknown version":
                var copy = System.IO.File.ReadAllBytes(copies[2]);
                copy[60] = 1;
                System.IO.File.WriteAllBytes(copies[2], copy);
                break;
            case "an empty newest copy": System.IO.File.WriteAllBytes(copies[2], []); break;
            case "a lost database": System.IO.File.Delete(File); break;
            case "an empty database": System.IO.File.WriteAllBytes(File, []); break;
            case "a database that was set aside without its journal":
                System.IO.File.Move(File, File + ".damaged-1");
                System.IO.File.WriteAllBytes(File + "-wal", new byte[PageSize]);
                break;
            case "an unfinished copy": System.IO.File.WriteAllBytes(File + ".new", new byte[PageSize]); break;
            case "only garbled copies": Array.ForEach(copies, copy => Garble(copy, 0)); break;
            case "no copies": Array.ForEach(copies, System.IO.File.Delete); break;
        }

        for (int start = 0; start < 2; start++)
        {
            using var database = Database.Open(_folder);
            Assert.Equal(expected, database.Run(db => db.Number($"SELECT sum(coins) FROM players")) ?? 0);
            var told = LastRestoration(database);
            Assert.Equal((true, expected > 0), (told.At > 0, told.CopiedAt > 0));
        }
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, System.IO.File.GetUnixFileMode(File));
    }

    [Theory]
    [InlineData("")]
    [InlineData("-wal")]
    [InlineData("-shm")]
    public void A_write_protected_file_is_refused_and_no_older_copy_takes_its_place(string ending)
    {
        if (!OperatingSystem.IsLinux()) return;
        const UnixFileMode readable = (UnixFileMode)0b100_100_100, all = (UnixFileMode)0b111_111_111;
        string restored = Directory.CreateDirectory(Path.Combine(_folder, "restored")).FullName;
        using (var database = Database.Open(_folder))
        {
            database.CopyChanges();
            database.Run(db => db.Execute($"INSERT INTO players (id, name, head, coins) VALUES (7, 'Isa', '', 30)"));
            foreach (string file in Directory.GetFiles(_folder))
                System.IO.File.Copy(file, Path.Combine(restored, Path.GetFileName(file))); // with the journal, which is deleted at the end
        }
        foreach (string at in (string[])[_folder, restored, .. Directory.GetFiles(restored)]) System.IO.File.SetUnixFileMode(at, all);
        string protectedFile = Path.Combine(restored, Database.FileName + ending);
        System.IO.File.SetUnixFileMode(protectedFile, readable);

        // Write protection does not hold for root, so this thread accesses files as another user.
        int user = setfsuid(65534);
        try
        {
            Assert.Throws<UnauthorizedAccessException>(() => Database.Open(restored));
        }
        finally
        {
            _ = setfsuid(user);
        }
        System.IO.File.SetUnixFileMode(protectedFile, all);
        using var writable = Database.Open(restored);
        Assert.Equal(30, writable.Run(db => db.Number($"SELECT coins FROM players")));
    }

    [Fact]
    public async Task A_game_in_progress_begins_anew_when_damage_shows_itself()
    {
        string saved = await Grow();
        await using var services = await LocalServices.Start(Folders.Packaged, _folder);
        var signer = RsaPssSigner.FromText(services.Settings.ForGame["gameServerKey"]);
        GameConnection Connect()
        {
            string token = services.Tokens.Give(Player);
            var connection = new GameConnection(services.Game.Address, Player, token, decoder => new SocketClient(decoder, signer));
            connection.Connect();
            return connection;
        }
        void Until(GameConnection connection, Func<bool> isSo)
        {
            var time = Stopwatch.StartNew();
            for (int frame = 1; !isSo(); frame++, Thread.Sleep(1))
            {
                Assert.True(time.Elapsed.TotalSeconds < 60, "it did not come to that");
                connection.Manager.UpdateMsg();
                if (frame % 300 == 0) connection.Beat();
            }
        }

        RealTimer.Reset();
        var before = Connect();
        Until(before, () => before.IsIn);
        services.Requests.Ask(10050, new CgEnter());
        GarbleAllButFirst();
        Assert.Throws<SqliteException>(() => services.Database.Run(db =>
        {
            // What SQLite has in its cache would hide the damage.
            db.Execute($"PRAGMA shrink_memory");
            db.Number($"SELECT sum(length(answer)) FROM answers");
        }));
        before.Ask(new CgWinLevel { Level = 102, IsOnRoad = true }, _ => Assert.Fail("answered"), Assert.Fail);
        Until(before, () => before.IsRefused);

        Assert.Equal(saved, Saved(services.Database));
        var after = Connect();
        int levels = 0;
        after.Ask(new CgEnter(), state => levels = state.LevelsWon, Assert.Fail);
        Until(after, () => levels > 0);
        foreach (var connection in (GameConnection[])[before, after]) connection.Manager.CloseConnection();
    }

    [Fact]
    public void Damage_is_also_found_when_the_next_copy_is_made()
    {
        using (var before = Database.Open(_folder))
        {
            before.Run(db => db.Execute($"INSERT INTO players (id, name, head, coins) VALUES (7, 'Isa', '', 30)"));
            before.CopyChanges();
        }
        using var database = Database.Open(_folder);
        int restored = 0;
        database.Restored += () => restored++;
        Garble(File, 3);
        database.CopyChanges();
        database.CopyChanges();
        Assert.Equal((1, 30), (restored, database.Run(db => db.Number($"SELECT coins FROM players"))));
    }

    [Fact]
    public async Task Damage_that_shows_itself_while_a_copy_is_made_costs_nothing()
    {
        await Grow();
        for (int round = 0; round < 20; round++)
        {
            using var database = Database.Open(_folder);
            void Use() => Record.Exception(() => database.Run(db =>
            {
                db.Execute($"PRAGMA shrink_memory");
                db.Execute($"INSERT INTO rules_read VALUES (1, {Guid.NewGuid().ToString()})");
                db.Number($"SELECT sum(length(info)) FROM chat_messages");
            }));
            var copying = Task.Run(() =>
            {
                for (int i = 0; i < 3; i++, Use()) database.CopyChanges();
            });
            Thread.Sleep(round);
            GarbleAllButFirst();
            Use();
            await copying;
            Use();
            Assert.Equal((round, Players), (round, (int?)database.Run(db => db.Number($"SELECT count(*) FROM players"))));
        }
    }

    [Fact]
    public void Copies_are_made_of_changes_only_and_three_are_kept()
    {
        using var database = Database.Open(_folder);
        string Copies() => string.Join(' ', Directory.GetFiles(_folder, "*.copy-*").Select(file => file[^1]).Order());
        database.CopyChanges();
        database.CopyChanges();
        Assert.Equal("1", Copies());
        for (int i = 0; i < 4; i++)
        {
            database.Run(db => db.Execute($"INSERT INTO rules_read VALUES (7, {i})"));
            database.CopyChanges();
        }
        Assert.Equal("3 4 5", Copies());
        Assert.Equal(0, LastRestoration(database).At);
    }
}
