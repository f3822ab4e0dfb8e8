/*
 * Plays a fixed series of trials on match boards and looks at each one several times while it
 * runs. Build starts one battle, and Steps then restarts it for every trial through TrialBoard,
 * which leaves the running game and plays a new level. A trial is one step that sets the board up,
 * followed by the steps of Look. They must run in order, since each picture shows the board as the
 * earlier steps left it.
 */
using System.Collections.Generic;
using System.Linq;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows every special piece, and every combination of two swapped ones, each on a board of its own.</summary>
public sealed class SpecialsScene : VisualScene
{
    private static readonly ZCoordinate _middle = TrialBoard.Middle, _left = TrialBoard.Left;
    private static readonly string[] _specials = ["LINE_H", "LINE_V", "BOMB", "SQUARE_ERASE", "COLOR_ERASE"];

    /// <summary>The times between two pictures in seconds.</summary>
    private static readonly float[] _looks = [0.12f, 0.16f, 0.2f, 0.24f, 0.3f, 0.4f, 0.5f, 0.8f, 1.2f];

    private MatchManager _match = null!;

    public override string About => "each special piece and each pair of them goes off";

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        TrialBoard.Start(_match, "NORMAL_A", "NORMAL_B");
    }

    public override IEnumerable<SceneStep> Steps
    {
        get
        {
            foreach (string special in _specials)
            {
                yield return new($"{special} alone", () => TrialBoard.Start(_match, null, special), 2);
                foreach (var step in Look(special, () => ZEraseManager.Instance.eraseController!.DoubleTap(_middle))) yield return step;
            }
            // Skip(number) keeps each pair once: LINE_H meets all five, but BOMB only BOMB,
            // SQUARE_ERASE and COLOR_ERASE. NORMAL_E is a partner for COLOR_ERASE only. As LINE_V
            // with itself is left out, 15 pairs remain.
            foreach (var (first, number) in _specials.Select((name, number) => (name, number)))
                foreach (string second in _specials.Skip(number).Append("NORMAL_E").Where(name => name != "NORMAL_E" || first == "COLOR_ERASE"))
                {
                    if (second == "LINE_V" && first == "LINE_V") continue;
                    yield return new($"{first} and {second}", () => TrialBoard.Start(_match, first, second), 2);
                    foreach (var step in Look($"{first} and {second}", () => ZEraseManager.Instance.eraseController!.Swap(_left, _middle))) yield return step;
                }
        }
    }

    public override void Close() => BattleStage.Close(_match);

    /// <summary>
    /// Only the first step acts; the others let time pass, so the nine pictures show a single run.
    /// </summary>
    private static IEnumerable<SceneStep> Look(string name, System.Action begin) =>
        _looks.Select((seconds, number) => new SceneStep($"{name} {number + 1}", number == 0 ? begin : static () => { }, seconds));
}
