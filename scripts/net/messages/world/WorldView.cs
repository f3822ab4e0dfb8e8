using System.Collections.Generic;

/// <summary>What one player sees in a rectangle of the world. Marches and territories are listed if they reach into it.</summary>
public sealed class WorldView : WireRecord
{
    public List<WorldTown> Towns { get; } = [];

    /// <summary>Without those that the player has beaten.</summary>
    public List<WorldHorde> Hordes { get; } = [];

    public List<WorldMarch> Marches { get; } = [];
    public List<WorldAlliance> Alliances { get; } = [];

    /// <summary>The alliance of the player who asks; 0 for none.</summary>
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
