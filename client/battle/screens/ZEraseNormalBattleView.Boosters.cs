using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The boosters below the board.
public partial class ZEraseNormalBattleView
{
    public Transform boosterGrid = null!;
    public ZM3BoosterBtn boosterTemplate = null!;

    private readonly List<ZM3BoosterBtn> boosterBtnList = [];

    /// <summary>The panel that explains the selected booster; null until a booster is selected for the first time.</summary>
    public ZEraseBattlePropsUseView? boosterPanel { get; internal set; }

    /// <summary>The ID of the selected booster.</summary>
    public string boosterId { get; set; } = "";

    public override void DoFinishBooster(string boosterId, bool dontShowTip)
    {
        GetBoosterBtnById(boosterId)?.FinishBooster();
        if (dontShowTip) return;
        string tip = boosterId switch
        {
            "in_one_erase" or "in_line_erase" => "TID_CODE_ONE_INCORRECT_USE",
            "in_bomb_set" => "TID_CODE_BOMB_INCORRECT_USE",
            _ => "",
        };
        string text = ZLocalizationManager.Instance.Translate(tip);
        // If the match-3 translations do not contain the text, the game's own translations are used.
        ZEventManager.Send(PromptShowTip.Create(text == "" ? Language.GetContent(tip) : text));
    }

    public ZM3BoosterBtn? GetBoosterBtnById(string id) => boosterBtnList.Find(button => button.BoosterId == id);

    public void SetOtherBoosterMask(string id, bool enable)
    {
        foreach (var button in boosterBtnList)
            if (button.BoosterId != id) button.SetMask(enable);
    }

    /// <summary>Returns the boosters that are used during a battle, in the order of their buttons.</summary>
    internal static List<ZTableBooster.Entry> InBattleBoosters() =>
        [.. ZTableManager.Instance.GetBooster.entries.Where(row => row.Id.StartsWith("in", System.StringComparison.Ordinal)).OrderBy(row => row.Order)];

    /// <summary>Updates a row of buttons for the given boosters and creates missing buttons.</summary>
    internal static void FillBoosterRow(List<ZM3BoosterBtn> buttons, List<ZTableBooster.Entry> rows,
        ZM3BoosterBtn template, Transform grid, ZEraseRuntimeData runtime)
    {
        for (int i = buttons.Count; i < rows.Count; i++)
        {
            var made = EngineObject.Copy(template.SceneObject, grid);
            made.SetActive(true);
            buttons.Add(made.GetComponent<ZM3BoosterBtn>()!);
            buttons[i].choose.Name = $"choose {i}";
        }
        for (int i = 0; i < rows.Count; i++)
            buttons[i].SceneObject.SetActive(!runtime.mapData.levelProperty.CheckPropIsHide(rows[i].Id));
        grid.GetComponent<Grid>()?.Reposition();
    }

    private void InitBooster()
    {
        if (_controller == null) return;
        var rows = InBattleBoosters();
        FillBoosterRow(boosterBtnList, rows, boosterTemplate, boosterGrid, _runtime);
        for (int i = 0; i < rows.Count; i++) boosterBtnList[i].Init(this, rows[i], _controller.isEditor);
    }
}
