using System;

namespace Cinderhold;

/// <summary>Measures the steps of the start-up in milliseconds.</summary>
public class GameTimeManager
{
    private readonly DateTime mOriTime = new(1970, 1, 1);

    /// <summary>The duration of the last measured call.</summary>
    public long callTime { get; private set; }

    private long _startTime;
    private long _runTime;
    private long _endTime;

    /// <summary>Whether anything has been recorded.</summary>
    public bool logStart { get; private set; }

    public readonly long[] minTime = [1000, 1000];
    public readonly long[] maxTime = [0, 0];
    public readonly long[] totalTime = [0, 0];
    public readonly long[] averageTime = [0, 0];
    public readonly long[] recordCounts = [0, 0];

    public static GameTimeManager instance => Singleton.instance;

    private long Now => (long)(DateTime.Now - mOriTime).TotalMilliseconds;

    public void Start() => _startTime = Now;

    /// <summary>Records that a step was reached.</summary>
    public void Record(string flag)
    {
        LogStartTime();
        _runTime = Now - _startTime;
    }

    public void End()
    {
        LogStartTime();
        _endTime = Now;
        _runTime = _endTime - _startTime;
    }

    public void CallStart() => _runTime = Now - _startTime;

    public void CallEnd()
    {
        var time = Now - _startTime;
        callTime = time - _runTime;
        _runTime = time;
    }

    /// <summary>Adds the last measured call to the statistics of a slot, 0 or 1.</summary>
    public void RecordUpdate(int index)
    {
        if (callTime == 0) return;
        minTime[index] = Math.Min(minTime[index], callTime);
        maxTime[index] = Math.Max(maxTime[index], callTime);
        totalTime[index] += callTime;
        recordCounts[index]++;
        averageTime[index] = totalTime[index] / recordCounts[index];
    }

    public void LogUpdate()
    {
    }

    private void LogStartTime() => logStart = true;

    private static class Singleton
    {
        internal static readonly GameTimeManager instance = new();
    }
}
