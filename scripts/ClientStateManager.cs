using Cinderhold;
using Cinderhold.Engine;
using ParticleEffect;
using ZAD.EXCEPTION;

/// <summary>
/// The entry point of the game's own scripts. The client calls it at the end of its own start, when the tables and the interface
/// are loaded.
/// </summary>
public static class ClientStateManager
{
    public static void Start()
    {
        if (!TownModel.TryReadTables())
        {
            ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_meta, null);
            return;
        }

        UpdateFacade.Begin();
        TakeMatchShapes();
        ParticleEffectManager.instance.RegisterAnimation(new EmitFlyToUIParticleAnimation());
        MatchManager.PuzzleMiniStartAction = BattleSound.OnBattleStart;
        MatchManager.PuzzleMiniStartAction += FirstPuzzle.OnBattleStart;
        Housekeeping.Begin();
        States.Begin();
        PreLoadView.TweenProgressTo(0.9f);
        BundleList.Load(() =>
        {
            // Compiles all shaders now, since each would otherwise delay the frame in which it is first seen.
            ResourceFacade.instance.LoadObject("AllShaders", ResourceType.Shader, "", true);
            _ = new ChosenMark();
            LoginState.Enter();
        });
    }

    /// <summary>Loads the table of shapes that count as a match in battles.</summary>
    private static void TakeMatchShapes()
    {
        var shapes = ZPatternUtil.PatternSetJson.Parse(BuiltInAssets.Load<TextAsset>("Match/Patterns")!.Text);
        ZPatternUtil.SetPatternSet(shapes.Patterns, shapes.EasyPatterns, shapes.ExtensionPatterns);
    }
}
