using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Provides the interface, texts and icons for a battle, without the rest of the game.</summary>
public static class BattleStage
{
    public static MatchManager Build()
    {
        Speech.Use("English");
        GameAssets.Use();
        GameAssets.UseIcons();
        GameScripts.Load();
        EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UIContainer")!);
        return new SceneObject("MatchManager").AddComponent<MatchManager>();
    }

    /// <summary>Ends the battle and resets the game's static state.</summary>
    public static void Close(MatchManager match)
    {
        match.ExitGame(releaseCache: true);
        MatchManager.ResetStatic();
        UIManager.ResetStatic();
        ZEraseFlow.ResetStatic();
        ZEraseConfig.ResetStatic();
        GameScripts.Forget();
        GameAssets.Forget();
        Language.ResetStatic();
    }
}
