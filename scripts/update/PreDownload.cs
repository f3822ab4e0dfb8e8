using System.Collections;
using Cinderhold;
using Cinderhold.Engine;
using GameUpdate;

/// <summary>Downloads a newer version of the content while the player plays, so that the next start finds it on this computer.</summary>
public static class PreDownload
{
    private const float SecondsBetweenLooks = 300, KilobytesASecond = 1024;

    private static bool _hasBegun;

    public static void Begin()
    {
        if (!_hasBegun) RoutineProvider.Instance.StartRoutine(Watch());
        _hasBegun = true;
    }

    private static IEnumerator Watch()
    {
        int fetched = ZAD.Framework.Resources.ResourceManager.Instance.AssetVersion;
        while (true)
        {
            var query = new DownloadVersionStep();
            query.Enter(0);
            yield return new WaitUntil(query.IsDone);
            if (query.IsSuccess() && query.GetVMSData() is { versionSetting: { } versions, assetSetting: { } servers }
                && int.TryParse(versions.assetVersion, out int newest) && newest > fetched)
            {
                var cache = UpdateCacheMgr.GetInstance();
                yield return cache.UpdateRoutine(ClientConfig.UPDATA_DIR!, newest, [servers.url ?? "", servers.secondaryUrl ?? ""], KilobytesASecond);
                if (cache.returnCode == UpdateReturnCode.Success) fetched = newest;
            }
            yield return new WaitRealSeconds(SecondsBetweenLooks);
        }
    }
}
