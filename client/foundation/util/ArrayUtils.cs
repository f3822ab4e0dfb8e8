using System.Collections.Generic;

namespace Cinderhold;

public class ArrayUtils
{
    /// <summary>A new list: the first one, the bonus if there is one, the second one.</summary>
    public static List<T> ListPlus<T>(List<T> l1, List<T> l2, T? bonus)
    {
        var joined = new List<T>(l1);
        if (bonus != null) joined.Add(bonus);
        joined.AddRange(l2);
        return joined;
    }
}
