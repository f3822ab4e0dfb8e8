using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum ButtonState { Normal, Pressed, Disabled }

/// <summary>A button. Its color and sprite change with its state, and a click calls the wired methods.</summary>
public class Button : Component
{
    private SpriteWidget? _sprite;
    private Color _defaultColor;
    private string _normalSprite = "";
    private bool _isReady, _isShifted;
    private Tween? _fade;

    /// <summary>The button whose click is being handled.</summary>
    public static Button? current { get; private set; }

    /// <summary>The widget that shows the state; by default the one on the button's object, or the first one below it.</summary>
    public Widget? tweenTarget;
    public Color pressed = new(0.72f, 0.72f, 0.72f), disabledColor = Color.Gray;
    /// <summary>The sprites for the other states. An empty name keeps the normal sprite.</summary>
    public string SpriteWhenPressed = "", SpriteWhenOff = "";
    /// <summary>How far the objects below the button move while it is pressed, such as its text.</summary>
    public Vector3 ShiftWhenPressed;
    /// <summary>The duration of a color change in seconds.</summary>
    public float duration = 0.09f;

    public List<EventDelegate> onClick = [];

    public ButtonState state { get; private set; }

    /// <summary>The color of the normal state: that of the widget, until another is set.</summary>
    public Color defaultColor
    {
        get
        {
            Prepare();
            return _defaultColor;
        }
        set
        {
            Prepare();
            _defaultColor = value;
            SetState(state, true);
        }
    }

    public string normalSprite
    {
        get
        {
            Prepare();
            return _normalSprite;
        }
        set
        {
            Prepare();
            if (_sprite != null && state == ButtonState.Normal) _sprite.spriteName = value;
            _normalSprite = value;
            SetState(state, true);
        }
    }

    /// <summary>Whether the button can be pressed. If not, it looks disabled and its collider is off.</summary>
    public bool isEnabled
    {
        get => Enabled && (GetComponent<Collider>() is not { } collider || collider.Enabled);
        set
        {
            if (GetComponent<Collider>() is { } collider) collider.Enabled = value;
            else Enabled = value;
            SetState(value ? ButtonState.Normal : ButtonState.Disabled, false);
        }
    }

    /// <summary>Shows a state, at once or with a fade.</summary>
    public void SetState(ButtonState next, bool immediate)
    {
        Prepare();
        Shift(next == ButtonState.Pressed);
        // A screen may have given the widget another picture since the last change.
        if (_sprite != null && state == ButtonState.Normal) _normalSprite = _sprite.spriteName;
        state = next;
        if (_sprite != null)
        {
            string name = next == ButtonState.Pressed ? SpriteWhenPressed : next == ButtonState.Disabled ? SpriteWhenOff : "";
            _sprite.spriteName = string.IsNullOrEmpty(name) ? _normalSprite : name;
        }
        if (tweenTarget == null) return;
        var color = next == ButtonState.Normal ? _defaultColor : (next == ButtonState.Pressed ? pressed : disabledColor) * _defaultColor;
        _fade?.Kill();
        if (immediate || duration <= 0 || !IsRunning) tweenTarget.color = color;
        else _fade = tweenTarget.TweenColor(color, duration).WithEase(Ease.Linear).Unscaled();
    }

    /// <summary>Does the same as a click.</summary>
    public void Click()
    {
        if (current != null || !isEnabled) return;
        current = this;
        EventDelegate.Execute(onClick);
        current = null;
    }

    private void Prepare()
    {
        if (_isReady) return;
        _isReady = true;
        if (tweenTarget == null) tweenTarget = GetComponent<Widget>() ?? GetComponentInChildren<Widget>(includeInactive: true);
        if (tweenTarget == null) return;
        _defaultColor = tweenTarget.color;
        _sprite = tweenTarget as SpriteWidget;
        _normalSprite = _sprite?.spriteName ?? "";
    }

    private void Shift(bool down)
    {
        if (_isShifted == down || ShiftWhenPressed == Vector3.Zero) return;
        _isShifted = down;
        foreach (var child in Transform.Children) child.LocalPosition += down ? ShiftWhenPressed : -ShiftWhenPressed;
    }

    private void OnPress(bool isPressed)
    {
        if (isEnabled) SetState(isPressed ? ButtonState.Pressed : ButtonState.Normal, false);
    }

    private void OnClick() => Click();

    private void OnActivated()
    {
        Prepare();
        if (!isEnabled) SetState(ButtonState.Disabled, true);
    }

    private void OnDeactivated()
    {
        if (state == ButtonState.Pressed) SetState(ButtonState.Normal, true);
    }
}
