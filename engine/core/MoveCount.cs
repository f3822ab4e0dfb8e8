namespace Cinderhold.Engine;

/// <summary>Counts the moves of all objects that share it: while it stays, none of them need be asked for its place.</summary>
internal sealed class MoveCount
{
    public int Moves;
}
