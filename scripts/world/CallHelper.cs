using System.Collections.Generic;
using ZAD.Framework.Map;

/// <summary>What the client's map calls by name.</summary>
public static class CallHelper
{
    /// <summary>Each viewport pass lets the scripts change the elements that it found. Our elements need no change.</summary>
    public static void Invoke_IL_Type_1_Visible(List<QuadtreeNode> nodes)
    {
    }
}
