namespace GameUpdate;

/// <summary>Fetches files when they are needed.</summary>
public partial class FileUpdateMgr
{
    public enum Result
    {
        Succeed = 0,
        Failed = 1,
        Md5Mismatch = 2,
        UserCanceled = 3,
    }
}
