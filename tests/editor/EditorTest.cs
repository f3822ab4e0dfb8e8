using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using ZMatch3Editor;

namespace Cinderhold.Tests.Editor;

/// <summary>The base of the level editor's tests. Each test has its own editor in a window of 1920 x 1080.</summary>
public abstract class EditorTest : IDisposable
{
    protected readonly World World = new();
    protected readonly EditorStage Stage;
    private readonly Match3Rules _rules = new();

    protected EditorTest()
    {
        Screen.SetSize(ZEditorEraseUI.DesignWidth, ZEditorEraseUI.DesignHeight);

        // The match shapes are cleared, because the editor must load them by itself.
        ZPatternUtil.SetPatternSet([], [], []);
        ZEraseRandom.ResetStatic();
        Stage = new EditorStage();
    }

    protected ZEditorEraseUI Editor => Stage.Editor;
    protected ZEditorEraseMapController Board => Editor.MapController;

    /// <summary>The level as the editor would save it now.</summary>
    protected string Text => LevelText.Write(Editor.Save());

    public void Dispose()
    {
        Stage.Dispose();
        _rules.Dispose();
        World.Dispose();
        Screen.SetSize(1080, 1920);
        GC.SuppressFinalize(this);
    }

    protected ZEraseElement? At(int x, int y, ZElementLayer layer = ZElementLayer.OBJECT) =>
        Board.eraseMap.GetElement(new ZCoordinate(x, y), layer, ZCellShape.CENTER);

    protected string Goals => string.Join(' ', Editor.Save().targets.Select(goal => $"{goal.name}:{goal.count}"));

    /// <summary>Closes the confirmation dialog and returns its text.</summary>
    protected string TakeTip()
    {
        EditorStage.Step();
        string tip = Editor.Tip ?? "no dialog is open";
        if (Editor.Tip != null) EditorStage.Answer();
        return tip;
    }
}
