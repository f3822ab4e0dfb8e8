using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The folders of the game's files on a platform.</summary>
public interface IPlatform
{
    string name { get; }
    string persistentDataPath { get; }
    string streamingAssetsPath { get; }
    /// <summary>The folder of packaged files, as a URL for web requests.</summary>
    string streamingAssetsWWWPath { get; }
    string? logInfo { get; }
    void Init();
}

/// <summary>The common part of the platforms, which differ only in their names and in the form of web addresses.</summary>
public abstract class BasePlatform(string webPrefix) : IPlatform
{
    private string _persistentDataPath = "", _streamingAssetsPath = "", _streamingAssetsWWWPath = "";
    private string? _logInfo;

    public abstract string name { get; }
    public string persistentDataPath => _persistentDataPath;
    public string streamingAssetsPath => _streamingAssetsPath;
    public string streamingAssetsWWWPath => _streamingAssetsWWWPath;
    public string? logInfo => _logInfo;

    public void Init()
    {
        _streamingAssetsPath = Folders.Packaged;
        _persistentDataPath = Folders.Persistent;
        _streamingAssetsWWWPath = webPrefix + _streamingAssetsPath;
    }

    protected virtual string Describe() =>
        $"[CurrentPlatform]:{name}\n[PersistentDataPath]:{persistentDataPath}\n[StreamingAssetsPath]:{streamingAssetsPath}\n" +
        $"[StreamingAssetsWWWPath]:{streamingAssetsWWWPath}";

    public override string ToString() => _logInfo ??= Describe();
}

public class EditorPlatform() : BasePlatform("file://")
{
    public override string name => "Editor";
}

public class IOSPlatform() : BasePlatform("file:///")
{
    public override string name => "ios";

    protected override string Describe() =>
        $"[Current Platform]:{name}\n[persistentDataPath]:{persistentDataPath}\n[streamingAssetsPath]:{streamingAssetsPath}\n" +
        $"[streamingAssetsWWWPath]:{streamingAssetsWWWPath}\n";
}
