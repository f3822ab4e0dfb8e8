namespace GameUpdate;

/// <summary>A file to download, with the digest that it must have.</summary>
public class UpdateFileInfo(string fileName, string fileMD5, long fileLength)
{
    public readonly string fileName = fileName;
    public readonly string fileMD5 = fileMD5;
    /// <summary>-1 when it is not known.</summary>
    public readonly long fileLength = fileLength;
}

/// <summary>What a resource list says of a file.</summary>
public class ResFileInfo(string md5, long length, bool packB)
{
    public string md5 { get; } = md5;
    public long length { get; } = length;
    /// <summary>It comes when it is first needed.</summary>
    public bool packB { get; } = packB;
}
