/*
 * Enters into a BindingList what scripts may use of the code that loads and updates content. Types
 * come in at three levels: Whole takes a type alone, Only adds one member by name, and PassOn is
 * for types that merely travel through the other members as arguments or results. The calls just
 * add to the list they are given and return nothing, so a new entry belongs in the group that
 * gives scripts no more than they need.
 */
namespace Cinderhold;

/// <summary>The types and members for loading and updating that scripts can use.</summary>
internal static class AssetBindings
{
    /// <summary>
    /// The compiler checks the types but not the member names, which are plain strings. Whoever
    /// renames a member listed under Only must change its entry by hand.
    /// </summary>
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(AssetType));
        list.Whole(typeof(AssetTypeInfoAttribute));
        list.Whole(typeof(MeshResourceSetPack));

        // What the game loads
        list.Whole(typeof(ResourceFacade));
        list.Whole(typeof(ResourceType));
        list.Whole(typeof(ResourceReleaseFacade));
        list.Whole(typeof(ZAD.Framework.Resources.Resource));
        list.Whole(typeof(IAsyncResourceRequest));
        list.Whole(typeof(AsyncLoadCallback));
        list.Whole(typeof(EngineRefCacheObject));
        list.Whole(typeof(RefCacheFacade));
        list.Whole(typeof(EngineObjectType));
        list.Whole(typeof(Drowsel.Util.SceneObjectPool2));
        list.Whole(typeof(LocalAsyncTemplate));
        list.Whole(typeof(WebTexture));
        list.Whole(typeof(MultipleAsyncResLoadRequest));
        list.Whole(typeof(MultipleAsyncResourceLoadRequest));
        list.Whole(typeof(LocalProjectAssetPath));
        list.Whole(typeof(ZAD.Framework.Resources.BundleShaderCollection));

        // What it fetches while it runs
        list.Whole(typeof(ResList));
        list.Whole(typeof(ResProperty));
        list.Whole(typeof(GameUpdate.UpdateFileInfo));
        // This nested type is entered whole, although its outer class gives out only three methods
        // further down.
        list.Whole(typeof(GameUpdate.FileUpdateMgr.Result));
        list.Whole(typeof(GameUpdate.UpdateCacheMgr));
        list.Whole(typeof(GameUpdate.UpdateReturnCode));
        list.Whole(typeof(GameUpdate.UpdateStatus));

        // Only single members of these types
        list.Only(typeof(GameUpdate.ContentUpdate), "get_returnCode");
        list.Only(typeof(GameUpdate.ContentUpdate), "set_appExsit");
        list.Only(typeof(GameUpdate.ContentUpdate), "StopDownload");
        // The getter of the shared instance is needed as well, since it is how scripts get hold of
        // the manager whose methods follow.
        list.Only(typeof(ZAD.Framework.Resources.AssetBundleManager), "get_Instance");
        list.Only(typeof(ZAD.Framework.Resources.AssetBundleManager), "GetResPath");
        list.Only(typeof(ZAD.Framework.Resources.AssetBundleManager), "InitAssetConfig");
        list.Only(typeof(ZAD.Framework.Resources.ResourceManager), "get_Instance");
        list.Only(typeof(ZAD.Framework.Resources.ResourceManager), "LoadAsync");
        list.Only(typeof(ZAD.Framework.Resources.ResourceManager), "get_AssetVersion");
        // With the constructor listed, scripts can create this step themselves, start it with
        // Enter, ask whether it is done and successful, and then fetch its data.
        list.Only(typeof(GameUpdate.DownloadVersionStep), ".ctor");
        list.Only(typeof(GameUpdate.DownloadVersionStep), "Enter");
        list.Only(typeof(GameUpdate.DownloadVersionStep), "IsDone");
        list.Only(typeof(GameUpdate.DownloadVersionStep), "IsSuccess");
        list.Only(typeof(GameUpdate.DownloadVersionStep), "GetVMSData");
        // Data members are named here without get_, as fields are. If one became a property, its
        // entry would have to name the accessor instead.
        list.Only(typeof(GameUpdate.VMSData), "versionSetting");
        list.Only(typeof(GameUpdate.VMSData), "assetSetting");
        list.Only(typeof(GameUpdate.VMSData), "CheckValid");
        list.Only(typeof(GameUpdate.VersionSetting), "assetVersion");
        list.Only(typeof(GameUpdate.VersionSetting), "minAssetVersion");
        list.Only(typeof(GameUpdate.VersionSetting), "forceUpdate");
        list.Only(typeof(GameUpdate.AssetSetting), "url");
        list.Only(typeof(GameUpdate.AssetSetting), "secondaryUrl");
        // An entry carries a name and no parameter types, so it cannot tell overloads of a method
        // apart.
        list.Only(typeof(GameUpdate.FileUpdateMgr), "DownloadFiles");
        list.Only(typeof(GameUpdate.FileUpdateMgr), "StopDownload");
        list.Only(typeof(GameUpdate.FileUpdateMgr), "ChangeDownloadSpeed");
        list.Only(typeof(GameUpdate.UpdateUtils), "CalcFileMd5");

        // Types that the members above take or return
        list.PassOn(typeof(Drowsel.Util.GQueue));
        // Entered without any member names, unlike the manager that it is nested in. When a member
        // listed above gains a new parameter or return type, that type may need an entry here too.
        list.PassOn(typeof(ZAD.Framework.Resources.AssetBundleManager.AssetBundleInfo));
        list.PassOn(typeof(WebTextureHttpRequest));
        list.PassOn(typeof(IReleaseStrategy));
    }
}
