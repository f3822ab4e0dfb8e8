/// <summary>The kinds of states that the player can be in.</summary>
public enum StateKind
{
    Title,

    /// <summary>The scene of the opening in front of the town's gate.</summary>
    Gate,
    Town,
    World,
    Road,
    Battle,
}
