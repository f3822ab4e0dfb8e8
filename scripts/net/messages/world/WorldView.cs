using System.Collections.Generic;

/// <summary>
/// What one player can see in a rectangle of the world map. Marches and territories are included if any part of them lies in it.
/// </summary>
public sealed class WorldView : WireRecord
{
    public List<WorldTown> Towns { get; } = [];

    /// <summary>The hordes, without those that this player has beaten and that are not back yet.</summary>
    public List<WorldHorde> Hordes { get; } = [];

    public List<WorldMarch> Marches { get; } = [];
    public List<WorldAlliance> Alliances { get; } = [];

    /// <summary>The id of this player's alliance; 0 for none.</summary>
    public int OwnAlliance;

    public override void Declare(Fields fields)
    {
        fields.Add(1, Towns);
        fields.Add(2, Hordes);
        fields.Add(3, Marches);
        fields.Add(4, Alliances);
        fields.Add(5, ref OwnAlliance);
    }
}
