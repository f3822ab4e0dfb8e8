using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The button of the game's canvas screens. It clicks only when the finger is still over its picture, tells clicks on a
/// disabled button apart, and can give one click to the tutorial alone.
/// </summary>
public partial class GameButton : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    /// <summary>The look of disabled buttons, shared by all.</summary>
    public static Material? disMaterial;

    /// <summary>Rows of the sound table; scripts play the one at <see cref="PlaySoundNameIndex"/>.</summary>
    public int[] ClickSoundNames = [];
    [NotAuthored] public Action? OnButtonPointerDown, OnButtonPointerUp;
    [NotAuthored] public Action<PointerEvent>? OnButtonPointerUpWithParam;
    public float ClickIntervalTime = 0.3f;
    [NotAuthored] public float clickTime;
    [Authored] private CanvasGraphic? targetGraphic;
    private CanvasImage? _buttonImage;
    [Authored] private EngineEvent m_OnEnableClick = new(), m_OnGuideClick = new(), m_OnUnEnableClick = new();

    /// <summary>The tutorial step that waits for this button.</summary>
    [NotAuthored] public int TriggerGuideID;

    /// <summary>The next click is for the tutorial only.</summary>
    [NotAuthored] public bool IsBanFunction;

    [NotAuthored] public int PlaySoundNameIndex;
    public bool IsButtonEnable = true, IsCheckCD = true, IsPlayAnim = true;
    private bool isBeginClick;
    /// <summary>A sound was chosen; the last click came from a finger on the picture, or from code.</summary>
    [NotAuthored] public bool isSetMusci, isPressClick;
    private readonly List<Action<object>> MsgListeners = [];

    public EngineEvent onEnableClick { get => m_OnEnableClick; set => m_OnEnableClick = value; }
    public EngineEvent onUnEnableClick { get => m_OnUnEnableClick; set => m_OnUnEnableClick = value; }

    /// <summary>Who listens here hears the next click only.</summary>
    public EngineEvent onGuideClick => m_OnGuideClick;
    public CanvasGraphic? TargetGraphic => targetGraphic;

    public static void ResetStatic() => disMaterial = null;

    public void SetButtonEnable(bool enable)
    {
        IsButtonEnable = enable;
        if (_buttonImage == null) _buttonImage = GetComponent<CanvasImage>();
        if (_buttonImage != null) _buttonImage.Material = enable ? null : disMaterial;
    }

    public void SetMusicIndex(int index)
    {
        isSetMusci = true;
        if (index < ClickSoundNames.Length) PlaySoundNameIndex = index;
    }

    /// <summary>Whether it was ever pressed.</summary>
    public bool GetButtonIsClick() => isBeginClick;

    /// <summary>A click made by code.</summary>
    public void ExecuteClickEvent()
    {
        isPressClick = true;
        clickThis();
    }

    public void AddListener(Action<object> listener)
    {
        if (!MsgListeners.Contains(listener)) MsgListeners.Add(listener);
    }

    public void ClearAllListener() => MsgListeners.Clear();

    public void OnPointerDown(PointerEvent pointer)
    {
        initCocheScale();
        (isBeginClick, isPressClick) = (true, false);
        if (IsButtonEnable) playTween_down();
        OnButtonPointerDown?.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (IsButtonEnable && isBeginClick) playTween_up();
        OnButtonPointerUp?.Invoke();
        OnButtonPointerUpWithParam?.Invoke(pointer);
    }

    public void OnPointerClick(PointerEvent pointer) => downUpGameButton();

    private void OnCreated()
    {
        initCocheScale();
        targetGraphic = GetComponent<CanvasGraphic>() ?? GetComponentInChildren<CanvasGraphic>(includeInactive: true);
    }

    private void OnFirstFrame() => SetButtonEnable(IsButtonEnable);

    /// <summary>Clicks if its picture, in its full size, lies under the finger.</summary>
    private void downUpGameButton()
    {
        if (targetGraphic == null) return;
        var shown = Transform.LocalScale;
        Transform.LocalScale = cocheScale;
        var hits = new List<PointerHit>();
        PointerEvents.RaycastAll(new PointerEvent { Position = Input.PointerPosition, PressPosition = Input.PointerPosition }, hits);
        Transform.LocalScale = shown;
        if (!hits.Exists(hit => hit.SceneObject == targetGraphic.SceneObject)) return;
        isPressClick = true;
        clickThis();
    }

    private void clickThis()
    {
        if (isClickCD()) return;
        clickTime = (float)Time.UnscaledNow;
        if (!IsButtonEnable)
        {
            m_OnUnEnableClick.Invoke();
            return;
        }
        if (!IsBanFunction)
        {
            m_OnEnableClick.Invoke();
            DoEventListener();
        }
        m_OnGuideClick.Invoke();
        m_OnGuideClick.RemoveAllListeners();
        (TriggerGuideID, IsBanFunction) = (0, false);
    }

    private void DoEventListener()
    {
        // By index: a listener may add others.
        for (int i = 0; i < MsgListeners.Count; i++) MsgListeners[i](this);
    }

    /// <summary>Never: a player who taps fast means every tap.</summary>
    private bool isClickCD() => false;
}
