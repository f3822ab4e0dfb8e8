namespace Cinderhold;

/// <summary>The position of a sheet that no thread has read yet.</summary>
public struct MetaSetPos
{
    public int pos;
    public int len;
}
