/// <summary>The places where a player can be.</summary>
public enum StateKind
{
    Title,
    Town,
    World,
    Road,
    Battle,
}
