using System;
using System.Collections.Generic;
using Cinderhold.Services.Storage;
using Communication;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Game;

/// <summary>
/// Answers the players' requests. Each request has one handler and runs in one transaction. The answer is stored together with the
/// changes: if a request is repeated after a reconnection or a restart of the services, it gets the same answer and changes
/// nothing.
/// </summary>
public sealed class Requests(Database database, TimeProvider clock)
{
    // SQLite's error codes.
    private const int ReadOnly = 8, DiskFault = 10, DiskFull = 13;

    private readonly Dictionary<int, (Func<Call, Request, WireRecord> Decide, bool IsStored)> _handlers = [];

    /// <summary>The codes of all messages that a player may send.</summary>
    public GameMessages Codes { get; } = new();

    /// <summary>The current time in milliseconds since 1970.</summary>
    public long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Registers the handler of a request that changes data. It returns an answer or throws a <see cref="Refusal"/>.</summary>
    public void Change<TRequest, TAnswer>(Func<Call, TRequest, TAnswer> decide)
        where TRequest : Request<TAnswer>, new() where TAnswer : WireRecord, new() => Add(decide, isStored: true);

    /// <summary>Registers the handler of a request that may run twice without harm. Its answers are not stored.</summary>
    public void Question<TRequest, TAnswer>(Func<Call, TRequest, TAnswer> decide)
        where TRequest : Request<TAnswer>, new() where TAnswer : WireRecord, new() => Add(decide, isStored: false);

    /// <summary>Answers a request without a connection, for tests and scenes. A refusal is thrown as an exception.</summary>
    public TAnswer Ask<TAnswer>(long player, Request<TAnswer> request) where TAnswer : WireRecord, new()
    {
        var answer = Answer(player, Guid.NewGuid().ToString(), new Envelope(request));
        return answer.Refusal == "" ? (TAnswer)answer.Body : throw new Refusal(answer.Refusal);
    }

    /// <summary>Whether a request failed because nothing can be stored at present, so that it should be repeated later.</summary>
    public static bool CannotStore(Exception error) => error is SqliteException { SqliteErrorCode: DiskFull or ReadOnly or DiskFault };

    /// <param name="session">The id of the session. The numbers of requests are unique within a session.</param>
    public Envelope Answer(long player, string session, Envelope envelope)
    {
        var request = (Request)envelope.Body;
        Call? call = null;
        try
        {
            var answer = database.Run(db => Decide(call = new Call(player, db, Now), session, envelope.RequestId, request));
            Tell(call!);
            return answer;
        }
        catch (Exception error)
        {
            if (error is not Refusal) Console.Error.WriteLine($"game: {request.GetType().Name} of player {player} failed: {error}");
            string reason = error switch
            {
                Refusal => error.Message,
                _ when CannotStore(error) => Envelope.NotStored,
                _ => "refuse_failed",
            };
            return new Envelope(request.Code, request.NewAnswer()) { RequestId = envelope.RequestId, Refusal = reason };
        }
    }

    // The request has succeeded, even if an action after the commit throws an exception.
    private static void Tell(Call call)
    {
        try
        {
            call.Committed?.Invoke();
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"game: after a request of player {call.Player}: {error}");
        }
    }

    private void Add<TRequest, TAnswer>(Func<Call, TRequest, TAnswer> decide, bool isStored)
        where TRequest : Request, new() where TAnswer : WireRecord
    {
        Codes.Add<TRequest>();
        _handlers[new TRequest().Code] = ((call, request) => decide(call, (TRequest)request), isStored);
    }

    private Envelope Decide(Call call, string session, long id, Request request)
    {
        var (decide, isStored) = _handlers[request.Code];
        var (player, db, _) = call;
        if (isStored && StoredAnswers.Find(db, player, session, id) is { } stored)
        {
            var again = new Envelope(request.Code, request.NewAnswer());
            ThriftSerialize.DeSerialize(again, stored, 0, stored.Length, compressed: false);
            return again;
        }

        var answer = new Envelope(request.Code, decide(call, request)) { RequestId = id };
        if (isStored) StoredAnswers.Add(db, player, session, id, ThriftSerialize.Serialize(answer));
        return answer;
    }
}
