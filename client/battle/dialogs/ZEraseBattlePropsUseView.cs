/*
 * Shows which booster is selected during a battle and lets the player cancel it, or confirm a
 * shuffle. Init connects the panel to the map controller and the battle screen and builds a row of
 * display-only buttons. For each use, ShowView resets the masks and SetBoosterById then fills in
 * the chosen booster; in the other order, ShowView would undo the shuffle mask. CloseView hides
 * the content and resumes the controller, but leaves the dialog on the stack, where it forwards
 * stack and back key calls to the battle screen.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>Explains the selected booster, and darkens everything except the booster and the board.</summary>
public class ZEraseBattlePropsUseView : ZGameDialogBase
{
    public SceneObject content = null!;
    public SpriteWidget itemIcon = null!;
    public Label itemNameLabel = null!, itemNameBackLabel = null!, itemDescLabel = null!;
    public Transform boosterGrid = null!;
    public ZM3BoosterBtn boosterTemplate = null!;

    /// <summary>Cancels the selection of the booster when it is clicked.</summary>
    public SceneObject maskButton = null!;
    public SceneObject shuffleButton = null!;

    /// <summary>Also darkens the board, for boosters that need no target.</summary>
    public SceneObject blackMask = null!;

    /// <summary>
    /// Parallel to inBoosterDataList: the same index stands for the same booster in both lists.
    /// </summary>
    private readonly List<ZM3BoosterBtn> boosterBtnList = [];
    private List<ZTableBooster.Entry> inBoosterDataList = [];
    /// <summary>
    /// Null until Init. The stack callbacks use it to tell whether _view is set as well.
    /// </summary>
    private ZEraseMapController? _controller;
    private ZEraseRuntimeData? _runtime;
    private ZEraseNormalBattleView _view = null!;
    private ZM3BoosterBtn? activeBtn;
    private Canvas? canvas;

    public string boosterId { get; set; } = "";

    public void Init(ZEraseMapController controller, ZEraseNormalBattleView view)
    {
        boosterTemplate.SceneObject.SetActive(false);
        content.SetActive(true);
        _controller = controller;
        _runtime = controller.eraseRuntime;
        _view = view;
        view.boosterPanel = this;
        shuffleButton.SetActive(false);
        inBoosterDataList = ZEraseNormalBattleView.InBattleBoosters();
        ZEraseNormalBattleView.FillBoosterRow(boosterBtnList, inBoosterDataList, boosterTemplate, boosterGrid, _runtime);
        for (int i = 0; i < inBoosterDataList.Count; i++)
        {
            boosterBtnList[i].ShowBoosterBtnContent(false, inBoosterDataList[i]);
            boosterBtnList[i].Enabled = false; // the buttons only display the boosters here
        }
    }

    public void ShowView()
    {
        content.SetActive(true);
        _view.ShowNormalBlackMask(true);
        shuffleButton.SetActive(false);
        blackMask.SetActive(false);
    }

    public void SetBoosterById(string id)
    {
        // The number completes the translation keys: "in_line_erase_h" gives "03", so the name
        // comes from "puzzleMiniItemsTipsName03". An unknown id clears the icon name and both
        // texts, and no lookup is made.
        var (number, icon) = id switch
        {
            "in_one_erase" => ("01", "icon_booster_spade"),
            "in_line_erase_h" => ("03", "icon_booster_cross"),
            "in_line_erase_v" => ("04", "icon_booster_bomb"),
            "in_shuffle" => ("02", "icon_booster_reshuffle"),
            _ => ("", ""),
        };
        itemIcon.spriteName = icon;
        itemNameLabel.text = itemNameBackLabel.text = number == "" ? "" : Language.GetContent("puzzleMiniItemsTipsName" + number)!;
        itemDescLabel.text = number == "" ? "" : Language.GetContent("puzzleMiniItemsTipsDesc" + number)!;
        if (id == ZEraseDefine.BOOSTER_IN_SHUFFLE) SetShuffBlack(true);
        for (int i = 0; i < inBoosterDataList.Count; i++)
        {
            bool isUsing = inBoosterDataList[i].Id == id;
            if (isUsing) activeBtn = boosterBtnList[i];
            boosterBtnList[i].SetUsing(isUsing);
            boosterBtnList[i].ShowBoosterBtnContent(isUsing, inBoosterDataList[i]);
        }
    }

    /// <summary>Hides the panel. It stays on the dialog stack for the next use.</summary>
    public void CloseView()
    {
        content.SetActive(false);
        if (_controller != null)
        {
            // Releases the booster button state before the game goes on, also after a shuffle has
            // set it.
            _controller.SetBtnPressed(false);
            _controller.Resume();
        }
        _view.ShowNormalBlackMask(false);
    }

    public void SetShuffBlack(bool isShow)
    {
        // The two masks exclude each other: the battle screen's own mask goes off when the one
        // that also covers the board comes on.
        _view.ShowNormalBlackMask(!isShow);
        blackMask.SetActive(isShow);
        shuffleButton.SetActive(true);
    }

    /// <summary>
    /// Uses the shuffle at once. The controller needs the booster id and shuffle mode before the
    /// tap, and the tap gets the zero coordinate because no target is chosen. The event is sent
    /// only if the booster was used, but the battle screen is told the result in both cases. Init
    /// must have run.
    /// </summary>
    public void ShuffleBtnClickEvent(SceneObject go)
    {
        var controller = _controller!;
        controller.SetBoosterId(ZEraseDefine.BOOSTER_IN_SHUFFLE);
        controller.SetShuffle(true);
        controller.SetBtnPressed(true);
        bool isUsed = controller.BoosterTapElement(ZCoordinate.Zero, out string used);
        if (isUsed) GetEventComp().Send(UseBoosterItemDone.Create(true, used));
        _view.DoFinishBooster(ZEraseDefine.BOOSTER_IN_SHUFFLE, isUsed);
        CloseView();
    }

    public void ReturnBtnClickEvent(SceneObject go)
    {
        CloseView();
        // Puts back the button of the booster that the battle screen has selected, if it has one.
        _view.GetBoosterBtnById(_view.boosterId)?.Rest();
    }

    // A hidden panel is still above the battle screen on the dialog stack, so it passes this call on to the screen.
    public override void OnLoseTop()
    {
        if (_controller != null) _view.OnLoseTop();
    }

    public override void OnBecomeTop(bool fromPush)
    {
        // PushDialog calls this before it returns the dialog, so before its caller can run Init.
        // The check skips that first call, when _view is still null.
        if (_controller != null) _view.OnBecomeTop(fromPush);
    }

    public override void OnBackKey()
    {
        // While the panel is visible, the back key only cancels the selection; when it is hidden,
        // the key belongs to the battle screen.
        if (content.ActiveSelf) ReturnBtnClickEvent(SceneObject);
        else _view.OnBackKey();
    }

    /// <summary>
    /// An unknown id gives 0, the same as the first booster, because the -1 of the search is raised
    /// to 0.
    /// </summary>
    public int GetBoosterIndex(string id) => Math.Max(0, inBoosterDataList.FindIndex(row => row.Id == id));

    public void SetBoosterMask() => SetCanvasLayer("Default");

    public void SetMaskDisable() => SetCanvasLayer("GameUI");

    protected void OnCreated()
    {
        if (UIManager.instance?.matchLayer is { } layer) GetComponent<Panel>()?.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
        // Keeps ZUIManager from sending its push and push-finished events for this panel. The pop
        // events do not depend on it.
        _sendPushEvent = false;
    }

    protected void OnActivated()
    {
        // Attached on activation and removed on deactivation, so that a panel activated again does
        // not handle one click twice.
        EventListener.Get(maskButton).onClick += ReturnBtnClickEvent;
        EventListener.Get(blackMask).onClick += ReturnBtnClickEvent;
        EventListener.Get(shuffleButton).onClick += ShuffleBtnClickEvent;
    }

    protected void OnDeactivated()
    {
        EventListener.Get(maskButton).onClick -= ReturnBtnClickEvent;
        EventListener.Get(blackMask).onClick -= ReturnBtnClickEvent;
        EventListener.Get(shuffleButton).onClick -= ShuffleBtnClickEvent;
    }

    private void SetCanvasLayer(string name)
    {
        // Looked up on first use and then kept. Without a canvas, the call changes nothing.
        if (canvas == null) canvas = GetComponentInChildren<Canvas>();
        if (canvas != null) canvas.SortingLayerName = name;
    }
}
