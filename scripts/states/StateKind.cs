/// <summary>The places where a player can be.</summary>
public enum StateKind
{
    Title,

    /// <summary>The opening's scene before the town's gate.</summary>
    Gate,
    Town,
    World,
    Road,
    Battle,
}
