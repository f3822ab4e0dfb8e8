namespace GameUpdate;

/// <summary>The result of downloading a list of files.</summary>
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

/// <summary>Whether files are downloaded one after another by a thread, or in parallel by the engine.</summary>
public enum DownloadType
{
    WEB = 0,
    ENGINE = 1,
}

public enum DownloadSververType
{
    ResSvr = 0,
}

/// <summary>Raised during the transfer of a file.</summary>
public delegate void DownloadProgressHandler(object sender, long curFileSize, long totalFileSize, int percent);
public delegate void DownloadCompleteHandler(object sender, long totalFileSize);
/// <summary>Raised during an update, with texts for the player.</summary>
public delegate void DownloadProgressChangeHandler(float percent, string msg, string speed);
public delegate void DownloadFailedHandler(DownloadSververType type, string url, string error, int tryCount);
public delegate void ChangeToBackupUrlHandler(int tryCount);
