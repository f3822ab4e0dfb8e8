using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Services;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Communication;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Tests the whole path of requests, from their declaration to the database and back.</summary>
public sealed class RequestTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-requests-").FullName;
    private volatile bool _isDiskFull;

    public void Dispose()
    {
        Deployment.Use(null);
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class CgEarn() : Request<PlayerState>(250)
    {
        public bool IsRefused;

        public override void Declare(Fields fields) => fields.Add(1, ref IsRefused);
    }

    private sealed class Tree : WireRecord
    {
        public bool IsNewer;
        public string Name = "", Added = "default";
        public long Number;
        public readonly List<Tree> Children = [];
        public readonly List<int> Leaves = [];

        public override void Declare(Fields fields)
        {
            fields.Add(1, ref Name);
            if (IsNewer) fields.Add(2, ref Added);
            fields.Add(3, Children);
            fields.Add(4, Leaves);
            fields.Add(5, ref Number);
            if (IsNewer) fields.Add(9, new Tree());
        }

        public override string ToString() => $"{Name} {Number} [{string.Join(',', Leaves)}] ({string.Join(',', Children)})";
    }

    private PlayerState Earn(Call call, CgEarn request)
    {
        if (_isDiskFull) throw new SqliteException("database or disk is full", 13);
        call.Db.Execute($"UPDATE players SET coins = coins + 10 WHERE id = {call.Player}");
        Refusal.Unless(!request.IsRefused, "no");
        return Cinderhold.Services.Player.Players.Of(call);
    }

    private async Task<LocalServices> Start(KeptPorts? ports = null)
    {
        var services = await LocalServices.Start(new ServiceSettings(Folders.Packaged, _folder) { Ports = ports ?? new() });
        services.Requests.Change<CgEarn, PlayerState>(Earn);
        return services;
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)] // fields that the reader does not know
    [InlineData(false, true)] // fields that do not come
    public void A_record_is_read_as_it_was_written(bool writerIsNewer, bool readerIsNewer)
    {
        var child = new Tree { IsNewer = writerIsNewer, Name = "枝", Leaves = { -1, 0, int.MaxValue }, Children = { new Tree() } };
        var written = new Tree { IsNewer = writerIsNewer, Name = "root", Number = long.MinValue, Children = { child, child } };
        var bytes = ThriftSerialize.Serialize(new Envelope(1, written));
        var read = new Tree { IsNewer = readerIsNewer };
        ThriftSerialize.DeSerialize(new Envelope(1, read), bytes, 0, bytes.Length, compressed: false);
        Assert.Equal((written.ToString(), "default"), (read.ToString(), read.Added));
    }

    [Fact]
    public async Task Every_message_has_a_code_of_its_own_and_every_request_a_handler()
    {
        await using var services = await Start();
        var messages = typeof(GameMessage).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(GameMessage)) && !type.IsAbstract)
            .Select(type => (GameMessage)Activator.CreateInstance(type)!).ToList();
        Assert.Distinct(messages.Select(message => message.Code));
        Assert.All(messages.OfType<Request>(), request => Assert.NotNull(services.Requests.Codes.CreateProtocol(request.Code)));
    }

    [Fact]
    public async Task A_request_has_its_effect_once_also_across_a_restart_and_a_refused_one_has_none()
    {
        static int Coins(LocalServices services, string session, long id) =>
            ((PlayerState)services.Requests.Answer(7, session, new Envelope(new CgEarn()) { RequestId = id }).Body).Coins;

        await using (var first = await Start())
        {
            first.Requests.Ask(7, new CgEnter());
            Assert.Equal([10, 10, 20], new[] { Coins(first, "a", 1), Coins(first, "a", 1), Coins(first, "a", 2) });
            Assert.Throws<Refusal>(() => first.Requests.Ask(7, new CgEarn { IsRefused = true }));
        }
        await using var second = await Start();
        Assert.Equal([20, 30], new[] { Coins(second, "a", 2), Coins(second, "b", 2) });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // another program has taken the port meanwhile
    public async Task A_game_goes_on_with_services_that_were_started_anew_or_could_not_store(bool keepsPort)
    {
        RealTimer.Reset();
        var ports = new KeptPorts();
        var services = await Start(ports);
        var signer = RsaPssSigner.FromText(services.Settings.ForGame["gameServerKey"]);
        var connection = new GameConnection(services.Game.Address, 7, services.Tokens.Give(7), decoder => new SocketClient(decoder, signer));
        var coins = new List<int>();
        string steps = "";
        connection.CameIn = again => steps += again ? "back" : "in, ";
        connection.WentOut = () => steps += "out, ";
        void Ask(Request<PlayerState> request) => connection.Ask(request, state => coins.Add(state.Coins), Assert.Fail);
        void UntilAnswers(int count) => Until(() => coins.Count >= count);
        void Until(Func<bool> isSo)
        {
            var time = Stopwatch.StartNew();
            for (int frame = 1; !isSo(); frame++, Thread.Sleep(1))
            {
                Assert.True(time.Elapsed.TotalSeconds < 60, $"it did not come to that with {coins.Count} answers");
                connection.Manager.UpdateMsg();
                if (frame % 300 == 0) connection.Beat();
            }
        }

        Ask(new CgEnter());
        Ask(new CgEarn());
        connection.Connect();
        UntilAnswers(2);
        Ask(new CgEarn());
        await services.DisposeAsync();
        Deployment.Set("gameServer", "");
        Ask(new CgEarn());
        var line = new SendMessage2WorldReq(1, new ChatInfo { Message = "still there" });
        connection.Ask(new CgSayInChat { Packet = ChatGuest.Pack(ProtoDef.SEND_WORLD_MESSAGE, line) }, static _ => { }, Assert.Fail);
        await using var again = await Start(keepsPort ? ports : null);
        Deployment.Set("gameServer", again.Game.Address);
        UntilAnswers(4);
        Until(() => !connection.IsAsking);
        Assert.Equal(1, again.Database.Run(db => db.Number($"SELECT count(*) FROM chat_messages WHERE sender = 7")));
        _isDiskFull = true;
        Ask(new CgEarn());
        Until(() => connection.IsNotStored);
        Assert.True(connection.IsAsking);
        _isDiskFull = false;
        UntilAnswers(5);
        Assert.False(connection.IsAsking);
        connection.Manager.CloseConnection();
        Assert.Equal([0, 10, 20, 30, 40], coins);
        Assert.Equal("in, out, back", steps);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(5000)]
    public void A_damaged_database_is_set_aside(int length)
    {
        Database.Open(_folder).Dispose();
        string file = Path.Combine(_folder, Database.FileName);
        var cut = File.ReadAllBytes(file)[..length];
        File.WriteAllBytes(file, cut);

        using var database = Database.Open(_folder);
        Assert.Equal(0, database.Run(db => db.Number($"SELECT count(*) FROM players")));
        Assert.Contains(Directory.GetFiles(_folder, "*.damaged-*"), aside => File.ReadAllBytes(aside).SequenceEqual(cut));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task A_cut_server_key_is_replaced_and_a_whole_one_kept()
    {
        async Task<string> KeyOfNextStart()
        {
            await using var services = await Start();
            return services.Settings.ForGame["gameServerKey"];
        }

        string first = await KeyOfNextStart(), file = Path.Combine(_folder, "game-server.key");
        File.WriteAllText(file, File.ReadAllText(file)[..200]);
        string second = await KeyOfNextStart();
        Assert.NotEqual(first, second);
        Assert.Equal(second, await KeyOfNextStart());
    }

    [Theory]
    [InlineData("""[{"Id":10004,"Name":"Isa","Consent":"1","Logins":{"device":"digest"}}]""", 1)]
    [InlineData("""[{"Id":10004,"Name":"Is""", 0)]
    public async Task Stored_accounts_and_won_levels_are_taken_over_once(string accounts, int expected)
    {
        File.WriteAllText(Path.Combine(_folder, "accounts.json"), accounts);
        await using var services = await Start();
        Assert.Equal(expected, services.Database.Run(db => db.Number($"SELECT count(*) FROM logins WHERE account = 10004")));
        Assert.Equal(4, services.Requests.Ask(10004, new CgEnter { StoredLevelsWon = 4 }).LevelsWon);
        Assert.Equal(4, services.Requests.Ask(10004, new CgEnter { StoredLevelsWon = 9 }).LevelsWon);
    }
}
