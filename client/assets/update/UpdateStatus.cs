/*
 * Names the phases of an update and declares the callback that reports them. A handler gets the
 * phase together with an UpdateReturnCode, so one call tells both which step was reached and with
 * which result.
 */
namespace GameUpdate;

/// <summary>The phase of an update. The phases do not follow in the order of their numbers.</summary>
public enum UpdateStatus
{
    /// <summary>
    /// As the value 0, this is also what an UpdateStatus field holds before anything is assigned to
    /// it.
    /// </summary>
    Unkown = 0,
    CheckParam = 1,
    CheckParamFinish = 2,
    Initializer = 3,
    UserSkipUpdate = 4,
    DownloadVersionBegin = 5,
    DownloadVersionFailed = 6,
    DownloadVersionFinish = 7,
    CheckVersion = 8,
    CheckVersionSuccess = 9,
    CheckVersionFailed = 10,
    NoUpdateForEvaluation = 11,
    NoUpdateForMinVersion = 12,
    DownloadResourceVersion = 13,
    DownloadResourceVersionSuccess = 14,
    CheckResourceVersion = 15,
    DownloadFileListInfo = 16,
    DownloadFileListInfoFail = 17,
    DownloadFileListInfoSuccess = 18,
    CheckLocalResource = 19,
    CheckLocalResourceSuccess = 20,
    BeginDownResource = 21,
    DownResourceSuccess = 22,
    DownResourceFailed = 23,
    DownResourceEnd = 24,
    UpdataVersionInfo = 25,
    DeleteNoUseFile = 26,
    DeleteNoUseFileFinish = 27,
    UnzipHotfix = 28,
    UnzipHotfixFinish = 29,
    UpdateFinish = 30,
}

public delegate void UpdateStatusChangeHandler(UpdateStatus status, UpdateReturnCode code);
