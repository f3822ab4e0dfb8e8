/*
 * Simulates battles between two teams to see how frame time grows with the number of units and
 * whether bullets are reused. Run compares fights of 50 and 200 units. Each Fight first steps
 * through frames of random length while it watches the bullets, then times frames of fixed length.
 * Both phases rely on Bullets, which groups all bullets in the scenes by name, inactive ones
 * included.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Guide.Battle;

namespace Cinderhold.Benchmarks;

/// <summary>Measures two teams of the opening's battle that fire at each other.</summary>
public sealed class Army : Bench
{
    private const float Frame = 1 / 60f, ShortFrame = 1 / 120f, LongFrame = 1 / 12f;
    private const int WatchedFrames = 1800, Frames = 600;

    public override string About => "the opening's army: a frame by the number of units, bullets from their pool; pooled puzzle effects";

    public override void Run()
    {
        Time.IsStepped = true;
        GameAssets.Use();
        Fight(50); // warms up until the code is optimized
        var few = Fight(50);
        var many = Fight(200);
        GameAssets.Forget();
        AtMost("a frame with 200 units / one with 50", many.Seconds / few.Seconds, 5);
        AtMost("new bullets after the first volleys", few.NewBullets + many.NewBullets, 0);
        AtMost("bullets made while another was free", few.NeedlessBullets + many.NeedlessBullets, 0);
        // Ratio is protected in Bench, so the helper class gets it as a delegate.
        AtMost("a pooled puzzle effect / a fresh copy", PuzzleEffectRounds.Compare((pooled, fresh) => Ratio(pooled, fresh)), 0.2);
    }

    private static (double Seconds, int NewBullets, int NeedlessBullets) Fight(int units)
    {
        // The seed depends only on the size, so the warm-up and the measured fight with 50 units
        // draw from the same random sequence.
        EngineRandom.Seed(units);
        BattleTeam[] teams = [SampleTeams.Make(units / 2, 4, BattleSideType.Self), SampleTeams.Make(units / 2, -4, BattleSideType.Enemy)];
        foreach (var type in Enum.GetValues<BattleUnitType>())
        {
            teams[0].Attack(type, teams[1]);
            teams[1].Attack(type, teams[0]);
        }
        // Bullets that exist already are the baseline, so only later ones count as made.
        var made = Bullets().ToDictionary(kind => kind.Key, kind => kind.Count());
        int needless = 0;
        for (int i = 0; i < WatchedFrames; i++)
        {
            Aim();
            // Counting both before and after the step keeps the bullets that Aim makes apart from
            // those of the step, so free is read close to the moment of creation.
            Watch();
            GameLoop.Step(EngineRandom.Range(ShortFrame, LongFrame));
            Watch();
        }
        // One round at the fixed pace runs before the count, so that what it creates is not taken
        // for new bullets.
        Play();
        int before = Bullets().Sum(kind => kind.Count());
        double seconds = BestSeconds(() => Play(), rounds: 3);
        int after = Bullets().Sum(kind => kind.Count());
        foreach (var team in teams) team.Dispose();
        return (seconds, after - before, needless);

        void Aim()
        {
            foreach (var team in teams) team.OnUpdate();
        }

        void Play()
        {
            for (int i = 0; i < Frames; i++)
            {
                Aim();
                GameLoop.Step(Frame);
            }
        }

        void Watch()
        {
            foreach (var kind in Bullets())
            {
                int count = kind.Count(), free = kind.Count(bullet => !bullet.SceneObject.ActiveInHierarchy);
                // If a kind grew from 10 to 13 bullets and 2 are inactive now, min(3, 2) adds 2:
                // those could have been used instead. With none free it adds 0. A kind not seen
                // before starts from 0.
                needless += Math.Min(count - made.GetValueOrDefault(kind.Key), free);
                made[kind.Key] = count;
            }
        }
    }

    private static IEnumerable<IGrouping<string, BattleBullet>> Bullets() =>
        Engine.Scenes.FindAll<BattleBullet>(includeInactive: true).GroupBy(bullet => bullet.Name);
}
