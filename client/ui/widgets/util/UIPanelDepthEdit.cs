using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Settings by which scripts adjust the depth of the panel on the same object.</summary>
public class UIPanelDepthEdit : Component
{
    public bool ignoreAutoDepth;
    public bool resetDepth = true;
    public int addDepth = 1;
}
