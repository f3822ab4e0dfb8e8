using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What shows a thing on the board.</summary>
public class ZEraseBaseView : Component
{
    public void SetAlpha(float alpha) { }
}
