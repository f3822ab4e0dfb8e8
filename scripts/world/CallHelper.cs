using System.Collections.Generic;
using ZAD.Framework.Map;

/// <summary>What the client's map calls by name.</summary>
public static class CallHelper
{
    /// <summary>Each viewport pass shows the scripts what it found, before it reads it. Our elements need no last change.</summary>
    public static void Invoke_IL_Type_1_Visible(List<QuadtreeNode> nodes)
    {
    }
}
