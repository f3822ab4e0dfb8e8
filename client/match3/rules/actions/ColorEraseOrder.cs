namespace Cinderhold;

/// <summary>What a color eraser is to do. Times are ticks.</summary>
public sealed record ColorEraseOrder
{
    /// <summary>The eraser itself.</summary>
    public required ZEraseElement Magic { get; init; }

    /// <summary>What it was swapped with; itself when it was tapped or hit.</summary>
    public required ZEraseElement Target { get; init; }

    /// <summary>Where the rays come from.</summary>
    public required ZCoordinate TargetCo { get; init; }

    public required int Color { get; init; }

    /// <summary>Sent to each piece that a ray reaches, to turn it into a special; none for a plain piece's partner.</summary>
    public string? TurnMsg { get; init; }

    /// <summary>Sent to all reached pieces when the last ray has landed.</summary>
    public required string TriggerMsg { get; init; }

    public uint TriggerInterval { get; init; }
    public uint TriggerDelay { get; init; }
    public uint MagicEraseDelay { get; init; }
}
