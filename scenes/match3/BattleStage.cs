using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>The game's interface, texts and icons without a game around them.</summary>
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

    /// <summary>Leaves the battle and forgets the game.</summary>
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
