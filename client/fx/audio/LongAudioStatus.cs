namespace Cinderhold;

/// <summary>The progress of a long sound. Only scripts use it.</summary>
public enum LongAudioStatus
{
    Invalid = 0,
    NewInit = 1,
    NewNormal = 2,
    NewWaitForEnd = 3,
    NewStopToEnd = 4,
    NewEnd = 5,
}
