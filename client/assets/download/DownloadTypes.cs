namespace GameUpdate;

/// <summary>How fetching a list of files ended.</summary>
public enum DownloadMgrErrorCode
{
    NONE = 0,
    OK = 1,
    DOWNLOADING = 2,
    Fail = 3,
    UserCancel = 4,
    NoSpace = 5,
    Md5Dismatch = 6,
}

/// <summary>Which way files are fetched: one after another by a thread, or several at once by the engine.</summary>
public enum DownloadType
{
    WEB = 0,
    ENGINE = 1,
}

public enum DownloadSververType
{
    ResSvr = 0,
}

/// <summary>Raised by the transfer of one file.</summary>
public delegate void DownloadProgressHandler(object sender, long curFileSize, long totalFileSize, int percent);
public delegate void DownloadCompleteHandler(object sender, long totalFileSize);
/// <summary>Raised by an update, with texts for the player.</summary>
public delegate void DownloadProgressChangeHandler(float percent, string msg, string speed);
public delegate void DownloadFailedHandler(DownloadSververType type, string url, string error, int tryCount);
public delegate void ChangeToBackupUrlHandler(int tryCount);
