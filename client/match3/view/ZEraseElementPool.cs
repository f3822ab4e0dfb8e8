using System.Collections;

namespace ZMatch3;

/// <summary>Keeps views and effects that are not in use for the next ones of their kind.</summary>
public class ZEraseElementPool : ZSingleton.Singleton<ZEraseElementPool>
{
    /// <summary>Makes ahead what every battle needs.</summary>
    public IEnumerator Preload()
    {
        yield break;
    }

    /// <summary>Lets go of what is too much to keep until the next battle.</summary>
    public void WeedOut()
    {
    }

    public void Clear()
    {
    }
}
