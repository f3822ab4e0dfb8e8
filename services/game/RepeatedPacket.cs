using System;

namespace Cinderhold.Services.Game;

/// <summary>A packet that the client sends again until it is answered. It must have its effect only once.</summary>
/// <param name="Session">The id of the session, within which the number of the request is unique.</param>
/// <param name="Answer">Answers the request. The argument is a reason to send it again later, or empty.</param>
public sealed record RepeatedPacket(string Session, long RequestId, Action<string> Answer)
{
    public bool IsSameAs(RepeatedPacket? other) => other?.Session == Session && other.RequestId == RequestId;
}
