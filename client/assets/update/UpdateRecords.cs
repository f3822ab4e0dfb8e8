using System.Collections.Generic;

namespace GameUpdate;

/// <summary>What the version service answered.</summary>
public class UpdateParam
{
    /// <summary>The game itself must be replaced.</summary>
    public bool forceUpdate;
    /// <summary>This build is being reviewed by a store.</summary>
    public bool evaluation;
    public int assetVersion;
    /// <summary>The lowest version of the content that may still run.</summary>
    public int minAssetVersion;
    /// <summary>Where a newer game is found.</summary>
    public string appUrl = "";
    public string updateUrl01 = "", updateUrl02 = "";
    public string fileList = "";
    public string fileListMd5 = "";
}

/// <summary>Folders, versions and addresses of an update.</summary>
public struct UpdateConfig
{
    /// <summary>The content that the game came with.</summary>
    public int baseVersion;
    /// <summary>The content that is here now.</summary>
    public int curVersion;
    public int minVersion, newVersion;
    /// <summary>99 switches updating off.</summary>
    public int updateType;
    public string rootPath, resPath, verPath, tmpPath;
    public string updateUrl;
    /// <summary>The folder of the packaged records.</summary>
    public string basePath;
    public List<string>? updateUrlLst;
}

/// <summary>What the shell takes from an update.</summary>
public struct GameVersionInfo
{
    public bool isEvaluation;
    /// <summary>A build under review that updates nevertheless.</summary>
    public bool isEvaluationUpdate;
    public string packageUrl;
    public string mainVersion;
    public string updateUrl;
}

/// <summary>The resource list that the version service announced.</summary>
public class ResourceVersionInfo
{
    public string fileName = "";
    /// <summary>The digest that the list must have; empty for any.</summary>
    public string fileMD5 = "";
    public int resVersion;
}
