using System.Collections.Generic;
using ZAD.Framework.Map;

/// <summary>Methods that the client's map calls by name.</summary>
public static class CallHelper
{
    /// <summary>
    /// Called with the elements that each update of the viewport has found, so that scripts can change them. This game has nothing
    /// to change.
    /// </summary>
    public static void Invoke_IL_Type_1_Visible(List<QuadtreeNode> nodes)
    {
    }
}
