using System.Collections.Generic;

namespace GameUpdate;

/// <summary>The values from the version service's response.</summary>
public class UpdateParam
{
    /// <summary>Whether the game itself must be replaced.</summary>
    public bool forceUpdate;
    /// <summary>Whether a store is reviewing this build.</summary>
    public bool evaluation;
    public int assetVersion;
    /// <summary>The lowest content version that may be used.</summary>
    public int minAssetVersion;
    /// <summary>The address of a newer version of the game.</summary>
    public string appUrl = "";
    public string updateUrl01 = "", updateUrl02 = "";
    public string fileList = "";
    public string fileListMd5 = "";
}

/// <summary>The folders, versions and addresses of an update.</summary>
public struct UpdateConfig
{
    /// <summary>The version of the packaged content.</summary>
    public int baseVersion;
    /// <summary>The version of the present content.</summary>
    public int curVersion;
    public int minVersion, newVersion;
    /// <summary>The kind of update; 99 disables updates.</summary>
    public int updateType;
    public string rootPath, resPath, verPath, tmpPath;
    public string updateUrl;
    /// <summary>The folder of the packaged records.</summary>
    public string basePath;
    public List<string>? updateUrlLst;
}

/// <summary>The result of an update for the shell.</summary>
public struct GameVersionInfo
{
    public bool isEvaluation;
    /// <summary>Whether a build under review is updated nevertheless.</summary>
    public bool isEvaluationUpdate;
    public string packageUrl;
    public string mainVersion;
    public string updateUrl;
}

/// <summary>The resource list that the version service announced.</summary>
public class ResourceVersionInfo
{
    public string fileName = "";
    /// <summary>The expected digest of the list.</summary>
    public string fileMD5 = "";
    public int resVersion;
}
