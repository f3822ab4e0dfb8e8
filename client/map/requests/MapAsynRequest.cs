using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>The base of requests that the map's scheduler processes on its own thread and reports on the main thread.</summary>
public abstract class MapAsynRequest : IAsynchronousRequest
{
    public virtual int Ticket { get; set; }

    public abstract void Process();
    public abstract void Notify();
}
