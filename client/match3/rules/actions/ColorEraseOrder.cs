namespace Cinderhold;

/// <summary>The parameters of a color eraser. Times are in ticks.</summary>
public sealed record ColorEraseOrder
{
    /// <summary>The color eraser.</summary>
    public required ZEraseElement Magic { get; init; }

    /// <summary>The element that it was swapped with, or the eraser itself if it was tapped or hit.</summary>
    public required ZEraseElement Target { get; init; }

    /// <summary>The cell where the rays start.</summary>
    public required ZCoordinate TargetCo { get; init; }

    public required int Color { get; init; }

    /// <summary>The message that turns each reached piece into a special piece; null if the pieces are only removed.</summary>
    public string? TurnMsg { get; init; }

    /// <summary>The message for all reached pieces after the last ray has landed.</summary>
    public required string TriggerMsg { get; init; }

    public uint TriggerInterval { get; init; }
    public uint TriggerDelay { get; init; }
    public uint MagicEraseDelay { get; init; }
}
