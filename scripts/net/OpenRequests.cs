using System;
using System.Collections.Generic;
using Communication;

/// <summary>
/// The requests that the game service has not answered yet. All are sent again after each login. The service recognizes a repeated
/// request by its number, and returns the same answer without acting twice.
/// </summary>
internal sealed class OpenRequests(CommunicationManager manager, GameMessages codes) : ICommunicationMessageHandler
{
    private readonly List<(Envelope Request, Action<Envelope> Answered)> _open = [];
    private long _lastId;

    public bool IsEmpty => _open.Count == 0;

    /// <summary>True if the service could not store a request. All open requests should be sent again after a while.</summary>
    public bool AreNotStored { get; private set; }

    public void Add(Request request, Action<Envelope> answered, bool sendNow)
    {
        codes.AddAnswerTo(request);
        var envelope = new Envelope(request) { RequestId = ++_lastId };
        _open.Add((envelope, answered));
        if (sendNow) manager.SendMessage(envelope, true, false);
    }

    public void SendAll()
    {
        AreNotStored = false;
        foreach (var open in _open) manager.SendMessage(open.Request, true, false);
    }

    public void HandleMessage(object message, long responseTime)
    {
        var answer = (Envelope)message;
        int at = _open.FindIndex(open => open.Request.RequestId == answer.RequestId);
        if (at < 0) return;
        if (answer.Refusal == Envelope.NotStored)
        {
            // The request stays open, so that a won battle is not lost while the disk is full.
            AreNotStored = true;
            return;
        }
        var answered = _open[at].Answered;
        _open.RemoveAt(at);
        answered(answer);
    }
}
