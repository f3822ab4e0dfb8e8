using Ashgrove.Protocol.Structure;
using Cinderhold;

namespace GameBase;

/// <summary>Sends a heartbeat request every few seconds, and reports a timeout if the server does not answer.</summary>
public class HeartBeat(NetClient net)
{
    private const int timeCD = 5, limitTimes = 2;

    private readonly ItemSpecMsg msg = new();
    private long updateTime = Now;

    /// <summary>The number of heartbeats since the last packet was received.</summary>
    private int delayTimes;

    public bool NeedLagTips => net.id == 0 && delayTimes >= limitTimes;

    private static long Now => (long)RealTimer.elapsedSeconds;

    public void InitTime() => (delayTimes, updateTime) = (0, Now);

    public void Update()
    {
        long now = Now;
        if (now - updateTime < timeCD) return;
        updateTime = now;
        if (delayTimes <= limitTimes)
        {
            delayTimes++;
            Send();
        }
        else if (net.id == 0)
        {
            net.onHeartBeatTimeOut?.Invoke();
        }
        else
        {
            net.onError?.Invoke("HearBeat Time Out ~~~~!!! server disconnected", false, -1);
            net.Disconnect();
        }
    }

    public void Send() => net.Send(ProtoDef.HEARTBEAT, msg, null);

    /// <summary>Resets the counter: any received packet shows that the server is alive.</summary>
    public void Recv(short command, Packet packet) => delayTimes = 0;
}
