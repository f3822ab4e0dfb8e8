using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sweeps two pieces over the board that are being combined.</summary>
public class WindAnimPlayer : Component
{
}
