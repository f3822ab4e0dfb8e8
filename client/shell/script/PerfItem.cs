namespace Cinderhold;

/// <summary>Counts how often an operation ran, and its total and longest time.</summary>
public class PerfItem
{
    public string key = "";
    public long totalTime;
    public long count;
    public long maxTime;

    public long avgTime => count == 0 ? 0 : totalTime / count;

    public void AddTime(long time)
    {
        totalTime += time;
        count++;
        if (time > maxTime) maxTime = time;
    }
}
