using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps broadcasts until the banner shows them.</summary>
public class BroadCastManager : BaseGameSingleton<BroadCastManager>
{
    private readonly Queue<ChatVO> broadCastQueue = [];

    public void AddBroadCast(ChatVO message)
    {
        broadCastQueue.Enqueue(message);
        SendBroadMessage();
    }

    public void SendBroadMessage()
    {
        if (broadCastQueue.Count > 0) MessageDispatcher.Send(MsgDef.MSG_BROADCAST_MESSAGE);
    }

    /// <summary>Removes and returns the oldest broadcast; null if there is none.</summary>
    public ChatVO? GetBroadMessage() => broadCastQueue.TryDequeue(out var message) ? message : null;

    public override void ClearData() => broadCastQueue.Clear();

    public override void OnFirstFrame()
    {
    }

    public override void OnObjectDestroyed()
    {
    }
}
