using System.Collections.Generic;

namespace Cinderhold;

public class ArrayUtils
{
    /// <summary>Joins the first list, the bonus if there is one, and the second list to a new list.</summary>
    public static List<T> ListPlus<T>(List<T> l1, List<T> l2, T? bonus)
    {
        var joined = new List<T>(l1);
        if (bonus != null) joined.Add(bonus);
        joined.AddRange(l2);
        return joined;
    }
}
