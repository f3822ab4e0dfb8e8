/*
 * Measures the level editor in three parts: a form of immediate-mode controls, painting cells on a
 * large and a small board, and the bot's panel against battles without an interface. The form runs
 * on a scene object of its own, while painting and the bot share one EditorStage. Painting leaves
 * its last board in the editor, and Bot saves that as the level for its bare battles.
 */
using System;
using System.Diagnostics;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using ZMatch3Editor;

namespace Cinderhold.Benchmarks;

public sealed class Editor : Bench
{
    private const int BotRuns = 20;

    public override string About => "the level editor: a frame of its interface, a painted cell, the bot's panel";

    /// <summary>
    /// Each row holds three controls, so 140 rows make 420 and 70 rows make 210.
    /// </summary>
    private sealed class Form : Component
    {
        public int Rows;
        private Vector2 _scroll;

        private void OnDebugGui() => Gui.Run(() =>
        {
            using var area = GuiLayout.Area(new Rect { Size = Gui.Size });
            using var list = GuiLayout.ScrollView(ref _scroll);
            for (int i = 0; i < Rows; i++)
            {
                using var row = GuiLayout.Row(size: GuiSize.Stretched);
                GuiLayout.Toggle(true, new GuiContent("蓝色", "Shield"));
                GuiLayout.TextField("100");
                GuiLayout.Button("确认", size: GuiSize.Stretched);
            }
        }, EditorLook.Skin, scale: 0.2f);
    }

    public override void Run()
    {
        Time.IsStepped = true;
        Log.Filter = LogKind.Error;
        Screen.SetSize(ZEditorEraseUI.DesignWidth, ZEditorEraseUI.DesignHeight);
        var form = new SceneObject("form").AddComponent<Form>();
        void Frames(int rows)
        {
            form.Rows = rows;
            for (int i = 0; i < 50; i++) EditorStage.Step();
        }
        // Twice the controls may take up to 2.3 times as long, so the cost must stay nearly
        // linear.
        AtMost("a frame of 420 controls against 210", Ratio(() => Frames(140), () => Frames(70)), 2.3);

        using var stage = new EditorStage();
        double largest = PaintingSeconds(stage.Editor.MapController, ZEraseDefine.MAX_MAP_W);
        // By the sizes in the figure, the large board has 400 cells and the small one 81, about
        // 4.9 times as many. A goal of 4 therefore asks for less than proportional growth.
        AtMost("a painted cell, 20 x 20 against 9 x 9",
            largest / PaintingSeconds(stage.Editor.MapController, ZEraseDefine.DEFAULT_MAP_W), 4);
        Bot(stage.Editor);
    }

    // Returns the time for painting cells. Holes and sand take longest, since they change the ground of all cells.
    private static double PaintingSeconds(ZEditorEraseMapController board, int size)
    {
        board.InitMap(size, size);
        board.FillDefaultMap(false);
        return BestSeconds(() =>
        {
            // Consecutive passes use different elements, also from the end of one run to the start
            // of the next, so a cell is never set to what the previous pass put there.
            foreach (var name in (ZElementName[])[ZElementName.NULL, ZElementName.SAND_L1, ZElementName.WOOD_2, ZElementName.RANDOM])
                foreach (var cell in ZEditorEraseMap.Box(8, 8))
                    board.SetElement(cell, name, "");
        }, rounds: 30);
    }

    private void Bot(ZEditorEraseUI editor)
    {
        var level = editor.Save();
        double longestFrame = 0;
        void Panel()
        {
            // Ratio calls Panel 16 times, and each call starts again from zero. The figure printed
            // at the end is thus the longest frame of the last run, without the slower warm-up.
            longestFrame = 0;
            editor.StartBot();
            while (editor.IsBotRunning)
            {
                long start = Stopwatch.GetTimestamp();
                EditorStage.Step();
                longestFrame = Math.Max(longestFrame, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        void Bare()
        {
            // The ratio is fair only while BotRuns equals the number of battles that the panel
            // plays. The seeds 1 to 20 give the same bare battles in each round.
            for (int seed = 1; seed <= BotRuns; seed++)
            {
                var battle = new BareBattle([level], seed);
                var bot = new ZBotAI(battle.Flow);
                while (battle.Settle() && !battle.HasEnded) battle.MoveByBot(bot);
            }
        }
        EditorStage.Click("Bot test");
        AtMost("the bot's panel against bare battles in a loop", Ratio(Panel, Bare), 1.5);
        AtMost("the longest frame while the bot plays", longestFrame, 100, " ms");
    }
}
