namespace GameUpdate;

/// <summary>The result of an update. Some codes are used only between two attempts, and some are never used.</summary>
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
    /// <summary>The installed game is too old.</summary>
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
