namespace Cinderhold;

/// <summary>Allows scripts to use members of the start-up and of the client's settings.</summary>
internal static class ShellBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ZAD.EXCEPTION.ErrorManager));
        list.Whole(typeof(ErrorCode));

        // Types with all their members
        list.Whole(typeof(AppLaunch));
        list.Whole(typeof(GameMain));
        list.Whole(typeof(PreLoadView));
        list.Whole(typeof(LoadingComponent));
        list.Whole(typeof(LoadingAnimation));
        list.Whole(typeof(Game.Preloader.Skin.LoadingPanelAnimation));
        list.Whole(typeof(ScriptPerf));
        list.Whole(typeof(PerfItem));
        list.Whole(typeof(ObjectPool2Hotfix<>));

        // Types with only some of their members
        list.Only(typeof(MainReloadManager), nameof(MainReloadManager.ReloadGame));
    }
}
