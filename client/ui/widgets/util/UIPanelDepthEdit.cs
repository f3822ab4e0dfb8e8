using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Settings that the scripts use to change the depth of the panel on the same object.</summary>
public class UIPanelDepthEdit : Component
{
    public bool ignoreAutoDepth;
    public bool resetDepth = true;
    public int addDepth = 1;
}
