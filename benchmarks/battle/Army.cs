using System;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Guide.Battle;

namespace Cinderhold.Benchmarks;

/// <summary>Two teams of the opening's battle that fire at each other.</summary>
public sealed class Army : Bench
{
    private const float Frame = 1 / 60f;
    private const int WarmFrames = 1800, Frames = 600;

    public override string About => "the opening's army: a frame by the number of units, bullets from their pool; pooled puzzle effects";

    public override void Run()
    {
        Time.IsStepped = true;
        GameAssets.Use();
        var few = Fight(50);
        var many = Fight(200);
        GameAssets.Forget();
        AtMost("a frame with 200 units / one with 50", many.Seconds / few.Seconds, 5);
        AtMost("bullets made after the first volleys", few.NewBullets + many.NewBullets, 0);
        AtMost("a pooled puzzle effect / a fresh copy", PuzzleEffectRounds.Compare((pooled, fresh) => Ratio(pooled, fresh)), 0.2);
    }

    private static int Bullets() => Engine.Scenes.FindAll<BattleBullet>(includeInactive: true).Count;

    private static (double Seconds, int NewBullets) Fight(int units)
    {
        BattleTeam[] teams = [SampleTeams.Make(units / 2, 4, BattleSideType.Self), SampleTeams.Make(units / 2, -4, BattleSideType.Enemy)];
        foreach (var type in Enum.GetValues<BattleUnitType>())
        {
            teams[0].Attack(type, teams[1]);
            teams[1].Attack(type, teams[0]);
        }
        Play(WarmFrames);
        int bullets = Bullets();
        double seconds = BestSeconds(() => Play(Frames), rounds: 3);
        int made = Bullets() - bullets;
        foreach (var team in teams) team.Dispose();
        return (seconds, made);

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                foreach (var team in teams) team.OnUpdate();
                GameLoop.Step(Frame);
            }
        }
    }
}
