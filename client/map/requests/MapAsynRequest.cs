using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>Work that the map's scheduler does on its own thread and reports on the main one.</summary>
public abstract class MapAsynRequest : IAsynchronousRequest
{
    public virtual int Ticket { get; set; }

    public abstract void Process();
    public abstract void Notify();
}
