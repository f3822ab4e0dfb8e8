namespace Cinderhold;

/// <summary>A page of the board in play.</summary>
public partial class ZEraseMap
{
}
