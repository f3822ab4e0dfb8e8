using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The button of canvas screens. A click counts only if the finger is still over the button's picture. Clicks on a disabled button
/// raise another event, and the tutorial can reserve the next click for itself.
/// </summary>
public partial class GameButton : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    /// <summary>The material of all disabled buttons.</summary>
    public static Material? disMaterial;

    /// <summary>Keys of the sound table. The scripts play the sound at the index <see cref="PlaySoundNameIndex"/>.</summary>
    public int[] ClickSoundNames = [];
    [NotAuthored] public Action? OnButtonPointerDown, OnButtonPointerUp;
    [NotAuthored] public Action<PointerEvent>? OnButtonPointerUpWithParam;
    public float ClickIntervalTime = 0.3f;
    [NotAuthored] public float clickTime;
    [Authored] private CanvasGraphic? targetGraphic;
    private CanvasImage? _buttonImage;
    [Authored] private EngineEvent m_OnEnableClick = new(), m_OnGuideClick = new(), m_OnUnEnableClick = new();

    /// <summary>The tutorial step that waits for a click on this button.</summary>
    [NotAuthored] public int TriggerGuideID;

    /// <summary>Whether only the tutorial receives the next click.</summary>
    [NotAuthored] public bool IsBanFunction;

    [NotAuthored] public int PlaySoundNameIndex;
    public bool IsButtonEnable = true, IsCheckCD = true, IsPlayAnim = true;
    private bool isBeginClick;
    /// <summary>
    /// isSetMusci: whether a sound was selected. isPressClick: whether the last press led to a click, by a finger or by code.
    /// </summary>
    [NotAuthored] public bool isSetMusci, isPressClick;
    private readonly List<Action<object>> MsgListeners = [];

    public EngineEvent onEnableClick { get => m_OnEnableClick; set => m_OnEnableClick = value; }
    public EngineEvent onUnEnableClick { get => m_OnUnEnableClick; set => m_OnUnEnableClick = value; }

    /// <summary>Raised at the next click only; all listeners are then removed.</summary>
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

    /// <summary>Whether the button has ever been pressed.</summary>
    public bool GetButtonIsClick() => isBeginClick;

    /// <summary>Clicks the button from code.</summary>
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

    /// <summary>Clicks the button if its picture, at normal size, is under the finger.</summary>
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
        // The loop uses an index, since a listener may add further listeners.
        for (int i = 0; i < MsgListeners.Count; i++) MsgListeners[i](this);
    }

    /// <summary>Always false: each of several fast clicks counts.</summary>
    private bool isClickCD() => false;
}
