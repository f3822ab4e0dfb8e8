namespace GameUpdate;

/// <summary>How an update ended. Some codes only live within a retry, some are never given.</summary>
public enum UpdateReturnCode
{
    Success = 0,
    Fail = 1,
    Unkown = 2,
    Continue = 3,
    SkipUpdate = 4,
    UpdateParamError = 5,
    NotNeedUpdate = 6,
    NoUpdateForEvaluation = 7,
    /// <summary>The game itself is too old.</summary>
    NoUpdateForMinVersion = 8,
    DownloadVersionFail = 9,
    DownloadResourceVersionFail = 10,
    ResourceVersionFileNotExist = 11,
    DownloadFileListFailNoUrl = 12,
    DownloadFileListFail = 13,
    DecompressFileListFail = 14,
    DecompressHotfixFail = 15,
    DownloadResFail = 16,
    CheckVersionCurFileNoExist = 17,
    CheckVersionNewFileNoExist = 18,
    CheckVersionFailed = 19,
}
