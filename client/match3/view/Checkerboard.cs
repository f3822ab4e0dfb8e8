using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The ground under the pieces and the picture behind the board.</summary>
public class Checkerboard : Component
{
    public void RefreshCheckerboard(int groundIndex, int bgIndex)
    {
    }
}
