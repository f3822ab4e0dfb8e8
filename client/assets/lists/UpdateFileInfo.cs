namespace GameUpdate;

/// <summary>A file to download, with its expected digest.</summary>
public class UpdateFileInfo(string fileName, string fileMD5, long fileLength)
{
    public readonly string fileName = fileName;
    public readonly string fileMD5 = fileMD5;
    /// <summary>The length; -1 if it is unknown.</summary>
    public readonly long fileLength = fileLength;
}

/// <summary>The digest and length of a file in a resource list.</summary>
public class ResFileInfo(string md5, long length, bool packB)
{
    public string md5 { get; } = md5;
    public long length { get; } = length;
    /// <summary>Whether the file is downloaded when it is first needed.</summary>
    public bool packB { get; } = packB;
}
