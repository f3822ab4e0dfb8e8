/*
 * Measures the chat from two sides. Scrolling, arriving messages and the word filter run in this
 * process at two sizes of data, and the figures compare the larger size with the smaller. Crowd
 * instead connects 200 sockets to a real chat service on loopback and counts the players who heard
 * everything in the same order. Each measurement on a ChatStage disposes it before the next one is
 * made, since StageWith resets the shared game loop.
 */
using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net.Sockets;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Storage;
using GameBase;

namespace Cinderhold.Benchmarks;

/// <summary>Measures the chat with a long history, a long list of words and many players.</summary>
public sealed class Chat : Bench
{
    private const int Players = 200, LinesEach = 10, FirstPlayer = 10001, AnswerHeader = 15;

    public override string About =>
        "scrolling, arriving messages and the word filter with ten or a hundred times the data; 200 players on loopback";

    public override void Run()
    {
        var (few, many) = (Scrolling(100), Scrolling(10_000));
        AtMost("a frame of scrolling, 10,000 messages to 100", many.Seconds / few.Seconds, 1.3);
        // The goal is the count at 100 messages, so a longer history may not add any live rows.
        AtMost("live rows with 10,000 messages", many.Rows, few.Rows);
        // Ten times the data may take up to twelve times as long, which lets growth slightly above
        // linear pass.
        AtMost("an arriving message, 10,000 cached to 1,000", Arriving(10_000) / Arriving(1_000), 12);
        AtMost("the word filter, 5,000 words to 500", Ratio(Filtering(5_000), Filtering(500)), 12);
        AtLeast("players who got every line once, in one order", Crowd().GetAwaiter().GetResult(), Players);
    }

    /// <summary>
    /// Makes a stage and delivers the given number of messages in one batch. Their lengths cycle
    /// through seven values from 5 to 59 characters, and i counts down to 0, which is what makes
    /// the endings equal. The caller disposes the stage.
    /// </summary>
    private static ChatStage StageWith(int messages)
    {
        GameLoop.Reset();
        Time.IsStepped = true;
        var stage = new ChatStage();
        for (int i = 0; i < 10; i++) GameLoop.Step(0.02f);
        // The last messages are always the same, whatever their number, so that the results are comparable.
        ChatStage.DeliverToWorld([.. Enumerable.Range(0, messages).Reverse().Select(i => stage.Info(new string('m', 5 + i % 7 * 9)))]);
        return stage;
    }

    private static (double Seconds, int Rows) Scrolling(int messages)
    {
        using var stage = StageWith(messages);
        ChatFrame.Open();
        var list = ChatStage.Page.chatView.chatTableList;
        double seconds = BestSeconds(() =>
        {
            for (int frame = 0; frame < 200; frame++)
            {
                // A run moves 100 times by -80 and 100 times by 80, so its moves add up to zero
                // and the runs are alike.
                list.scrollView!.MoveRelative(new Vector3(0, frame < 100 ? -80 : 80, 0));
                GameLoop.Step(0.02f);
            }
        }, rounds: 11);
        return (seconds, list.GetActiveRenderCount());
    }

    /// <summary>
    /// Each run delivers five messages one by one. With the warm-up and seven rounds that makes 40
    /// in all, few enough beside 1,000 to leave the size comparable.
    /// </summary>
    private static double Arriving(int cached)
    {
        using var stage = StageWith(cached);
        return BestSeconds(() =>
        {
            for (int i = 0; i < 5; i++) ChatStage.DeliverToWorld(stage.Info("Smoke on the hills!"));
        });
    }

    /// <summary>
    /// Returns only the filtering as an action, so building the list is not timed. The seed is
    /// fixed and the text is drawn before the words, so both sizes filter the same 33 groups of
    /// five letters, and the longer list begins with the words of the shorter one. Words have 4 to
    /// 8 letters.
    /// </summary>
    private static Action Filtering(int words)
    {
        var random = new Random(1);
        string Letters(int count) => new(random.GetItems<char>("abcdefghijklmnopqrstuvwxyz", count));
        string text = string.Join(' ', Enumerable.Range(0, 33).Select(_ => Letters(5)));
        var filter = new WordFilter();
        for (int i = 0; i < words; i++) filter.AddWord(Letters(4 + i % 5));
        return () => filter.replaceSensitive(text, 0);
    }

    private static async Task<int> Crowd()
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-chat-");
        try
        {
            using var database = Database.Open(folder.FullName);
            using var room = new ChatRoom(database, TimeProvider.System);
            var tokens = new LoginTokens(database);
            await using var service = new ChatService(room, tokens);
            await service.Start(new ServiceSettings("", folder.FullName));
            List<NetworkStream> lines = [];
            // Players log in one at a time, and each login is answered before the next begins. So
            // all logins are answered before anyone talks, and nobody misses lines by arriving
            // late.
            for (long id = FirstPlayer; id < FirstPlayer + Players; id++)
            {
                database.Run(db => db.Execute($"INSERT INTO players (id, name, head) VALUES ({id}, {$"Keeper {id}"}, 'head_isa')"));
                lines.Add(new TcpClient("127.0.0.1", service.Port).GetStream());
                lines[^1].Write(ChatGuest.Pack(ProtoDef.CHAT_LOGIN, new ChatLoginReq { Uid = id, Pftoken = tokens.Give(id) }));
                await Receive(lines[^1], CancellationToken.None);
            }
            var heard = await Task.WhenAll(lines.Select((line, player) => Task.Run(() => Talk(line, player))));
            // A player counts with 2,000 distinct texts in exactly the order that the first player
            // heard. If the first player falls short, no complete list can match and the result is
            // 0.
            return heard.Count(texts => texts.Distinct().Count() == Players * LinesEach && texts.SequenceEqual(heard[0]));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Sends all of the player's lines before reading any, then collects texts until 2,000 have
    /// arrived. One answer may carry several lines. The two minutes cover the reading as a whole,
    /// not each packet.
    /// </summary>
    private static async Task<List<string>> Talk(NetworkStream line, int player)
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(2));
        for (int i = 0; i < LinesEach; i++)
            await line.WriteAsync(ChatGuest.Pack(ProtoDef.SEND_WORLD_MESSAGE,
                new SendMessage2WorldReq(1, new ChatInfo { Message = $"{player} says {i}" })));
        List<string> heard = [];
        // A connection that closes early ends ReadExactlyAsync with an EndOfStreamException, which
        // is an IOException. Either way the texts heard so far are returned.
        try
        {
            while (heard.Count < Players * LinesEach)
                heard.AddRange(ChatGuest.Read<SendMessage2WorldResp>(await Receive(line, patience.Token)).ChatInfos
                    .Select(info => info.Message));
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            // This player has not received all messages and is not counted.
        }
        await line.DisposeAsync();
        return heard;
    }

    private static async Task<Packet> Receive(NetworkStream line, CancellationToken ends)
    {
        // The last four bytes of the 15-byte header give the length of the body, big-endian. If
        // they hold 20, the array grows to 35 bytes and 20 more are read behind the header.
        byte[] packet = new byte[AnswerHeader];
        await line.ReadExactlyAsync(packet, ends);
        Array.Resize(ref packet, AnswerHeader + BinaryPrimitives.ReadInt32BigEndian(packet.AsSpan(AnswerHeader - sizeof(int))));
        await line.ReadExactlyAsync(packet.AsMemory(AnswerHeader), ends);
        return ChatGuest.Unpack(packet);
    }
}
