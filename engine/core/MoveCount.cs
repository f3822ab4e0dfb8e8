namespace Cinderhold.Engine;

/// <summary>Counts the moves of all objects that share it. While the count is unchanged, none of them has moved.</summary>
internal sealed class MoveCount
{
    public int Moves;
}
