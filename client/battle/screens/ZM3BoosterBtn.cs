/*
 * Drives one booster button of a battle view. Init must run before a click, because it sets the
 * view through which Controller is reached; UpdateBoosterShow then redraws the icon, count and buy
 * mark from the controller's runtime. A click passes the guards and buys, starts or finishes the
 * booster, depending on the cached count and the controller's boosterButtonPressed flag. That flag
 * and the view's boosterId are shared state, set by StartBooster and cleared by FinishBooster.
 * Events for count changes, gifts and the start of the battle also trigger a redraw.
 */
using System.IO;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// The button of a booster that is used during a battle. The first click selects the booster, and the second click cancels the
/// selection.
/// </summary>
public class ZM3BoosterBtn : ZComponentBase
{
    public string BoosterId = "";
    public Button button = null!;
    public SpriteWidget icon = null!;

    /// <summary>Shown if the player has none left but can buy more.</summary>
    public SceneObject buy = null!;
    public SceneObject NumPanel = null!;
    public Label num = null!;
    public SceneObject choose = null!;
    public SceneObject mask = null!;
    public ClipPlayer? ani;
    public SceneObject content = null!;

    private ZTableBooster.Entry? _entry;
    private Sprite? _origin;
    private ZEraseNormalBattleView _dialog = null!;
    private bool _isEditor;

    /// <summary>Whether the unlocking animation is playing. Clicks are ignored meanwhile.</summary>
    private bool _isAnimationPlaying;
    /// <summary>
    /// The count at the last redraw. OnButtonClick decides by this value and does not ask the
    /// runtime again.
    /// </summary>
    private int _boosterNum;

    private ZEraseMapController? Controller => _dialog.controller;

    public void Init(ZEraseNormalBattleView dialog, ZTableBooster.Entry? entry, bool isEditor)
    {
        content.SetActive(true);
        // Without an entry, the content is shown but the other state keeps its earlier values.
        if (entry == null) return;
        _dialog = dialog;
        _entry = entry;
        _isEditor = isEditor;
        BoosterId = entry.Id;
        choose.SetActive(false);
        UpdateBoosterShow(false);
    }

    /// <param name="targetDisplayDialogClosed">True when the battle begins, which plays the unlocking animation.</param>
    public void UpdateBoosterShow(bool targetDisplayDialogClosed)
    {
        // The entry is tested first, since Controller needs the view that Init sets together with
        // it. An event that arrives before Init therefore ends here.
        if (_entry == null || Controller is not { } controller) return;
        ShowIcon(_entry);
        _boosterNum = controller.eraseRuntime.GetBoosterRemainNum(BoosterId);
        num.text = _boosterNum.ToString();
        NumPanel.SetActive(_boosterNum > 0);
        buy.SetActive(_boosterNum < 1);
        // In the editor, the icon and count are refreshed, but no clip plays and the button is not
        // locked.
        if (_isEditor) return;
        if (ani != null) ani.Play(targetDisplayDialogClosed ? "UI_game_booster_unlock" : "UI_game_booster_lock");
        if (targetDisplayDialogClosed) DoAnimation(1.9f);
    }

    public void DoAnimation(float duration)
    {
        _isAnimationPlaying = true;
        button.Enabled = false;
        this.Delay(duration, () =>
        {
            button.Enabled = true;
            _isAnimationPlaying = false;
        });
    }

    public void OnButtonClick(SceneObject obj)
    {
        if (_isAnimationPlaying || Controller is not { } controller || !controller.CanUserBooster()) return;
        PlayChooseSound();
        if (ZTableManager.Instance.GetBoosterByID(BoosterId) is not { } row) return;
        // A count of 0 with BuyAble 1 leads to a purchase, while a count of 3 goes on to the
        // selection.
        if (_boosterNum < 1 && row.BuyAble == 1)
        {
            BuyBooster();
            return;
        }

        controller.InitPropsUseView(row.Id);
        if (controller.boosterButtonPressed) FinishBooster();
        else
        {
            StartBooster(0);
            // StartBooster ends with a pause, so a plain click resumes at once. The variant chosen
            // in OnExpandButtonClick leaves the battle paused.
            Resume();
        }
    }

    /// <summary>Asks the caller that started the battle to sell a booster. The callback receives the number and the price.</summary>
    public void BuyBooster()
    {
        var runtime = Controller!.eraseRuntime;
        // The callback may run after the button is gone. It uses the captured runtime, so the
        // purchase is still recorded, and only the redraw depends on the button.
        GetEventComp().Send(EraseBuyBooster.Create(runtime, BoosterId, (buyNum, cost) =>
        {
            runtime.OnBuyBooster(BoosterId, buyNum, cost);
            if (this != null) UpdateBoosterShow(false);
        }));
    }

    public void StartBooster(int itemIndex)
    {
        if (ani != null) ani.Play("UI_game_booster_select");
        var controller = Controller!;
        controller.SetBtnPressed(true);
        _dialog.boosterId = BoosterId;
        controller.OnBooster(BoosterId, itemIndex);
        Pause(false);
    }

    public void FinishBooster()
    {
        if (BoosterId != ZEraseDefine.BOOSTER_IN_SHUFFLE) Rest();
        Controller!.SetBtnPressed(false);
        UpdateBoosterShow(false);
        // The flag and the view's boosterId are both reset before OnEndBooster runs.
        _dialog.boosterId = "";
        Controller!.OnEndBooster();
        Resume();
        _dialog.boosterPanel?.CloseView(); // the panel is no longer needed
    }

    /// <summary>Plays the idle animation.</summary>
    internal void Rest()
    {
        if (ani != null) ani.Play("UI_game_booster_idle");
    }

    public void Resume() => Controller?.Resume();

    public void Pause(bool disableInput) => Controller?.Pause(disableInput);

    /// <summary>Selects a variant of the booster.</summary>
    public void OnExpandButtonClick(int index)
    {
        if (_isAnimationPlaying) return;
        PlayChooseSound();
        StartBooster(index);
    }

    public void DisableExpandButtons()
    {
    }

    public void SetMask(bool enable)
    {
        mask.SetActive(enable);
        // The collider, if there is one, is off while the mask is on.
        if (button.GetComponent<BoxCollider>() is { } touched) touched.Enabled = !enable;
    }

    public void SetUsing(bool isUsing) => choose.SetActive(isUsing);

    /// <summary>Displays a booster without a battle.</summary>
    public void ShowBoosterBtnContent(bool isShow, ZTableBooster.Entry entry)
    {
        content.SetActive(isShow);
        buy.SetActive(false);
        ShowIcon(entry);
    }

    protected void OnActivated() => EventListener.Get(button.SceneObject).onClick += OnButtonClick;

    /// <summary>
    /// Removes the handler that OnActivated added, so that reactivation does not make one click run
    /// twice.
    /// </summary>
    protected void OnDeactivated() => EventListener.Get(button.SceneObject).onClick -= OnButtonClick;

    protected void OnFirstFrame()
    {
        var events = GetEventComp();
        events.Listen<BoosterChange>(changed =>
        {
            // The event carries the id of the changed booster, and changes of other boosters are
            // ignored.
            if (changed.boosterId != BoosterId) return;
            if (ani != null && changed.changeCount > 0) ani.Play("UI_game_booster_add");
            UpdateBoosterShow(false);
        });
        events.Listen<EraseGiftUpdateBoosterInfo>(_ => UpdateBoosterShow(false));
        events.Listen<GameTargetDisplayDialogClosed>(_ => UpdateBoosterShow(true));
    }

    private void ShowIcon(ZTableBooster.Entry entry)
    {
        // The icon is loaded once, so later redraws keep the first one.
        if (_origin != null) return;
        _origin = ZResourceManager.Instance.CreateSync<Sprite>(entry.Resource, false);
        // The sprite name is the resource path without folders and extension: "a/b/hammer.png"
        // gives "hammer".
        icon.spriteName = Path.GetFileNameWithoutExtension(entry.Resource);
    }

    private void PlayChooseSound()
    {
        const string sound = "m_pre_booster_choose";
        GetEventComp().Send(PlaySound.Create(sound, 1, null, false));
        AudioFacade.PlayAudioByMetaMusicName(sound);
    }
}
