namespace Cinderhold;

/// <summary>Where a sheet lies that no worker has taken yet.</summary>
public struct MetaSetPos
{
    public int pos;
    public int len;
}
