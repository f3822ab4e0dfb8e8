namespace Cinderhold;

/// <summary>How far a long sound has come. Scripts keep it on the entry.</summary>
public enum LongAudioStatus
{
    Invalid = 0,
    NewInit = 1,
    NewNormal = 2,
    NewWaitForEnd = 3,
    NewStopToEnd = 4,
    NewEnd = 5,
}
