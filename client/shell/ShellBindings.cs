namespace Cinderhold;

/// <summary>What scripts may reach of the start-up and the settings of the client.</summary>
internal static class ShellBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ZAD.EXCEPTION.ErrorManager));
        list.Whole(typeof(ErrorCode));

        // The shell
        list.Whole(typeof(AppLaunch));
        list.Whole(typeof(GameMain));
        list.Whole(typeof(PreLoadView));
        list.Whole(typeof(LoadingComponent));
        list.Whole(typeof(LoadingAnimation));
        list.Whole(typeof(Game.Preloader.Skin.LoadingPanelAnimation));
        list.Whole(typeof(ScriptPerf));
        list.Whole(typeof(PerfItem));
        list.Whole(typeof(ObjectPool2Hotfix<>));

        // Of these, single members
        list.Only(typeof(MainReloadManager), nameof(MainReloadManager.ReloadGame));
    }
}
