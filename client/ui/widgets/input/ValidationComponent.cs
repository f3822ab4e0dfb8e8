using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Validates the text field on the same object at every change. It shows a tick or a cross with a tip or an error message, and
/// notifies the screen. Each kind of text field has its own subclass and its own registered validators.
/// </summary>
public abstract class ValidationComponent : Component
{
    private const int LongestLimit = 100000;

    private static readonly DefaultInputValidator defaultValidator = new();

    public SpriteWidget? correctSprite;
    public Label? errorLabel;

    /// <summary>The name under which the validator is registered.</summary>
    public string type = "";

    /// <summary>Whether the validator also filters each typed character.</summary>
    public bool useValidateCallback;

    private IInputValidator? _validator;
    [Authored] private string? _correctSpriteName, _worngSpriteName;
    private Color? _correctColor, _errorColor;

    public event Action? onSubmit;

    public string value { get => Field!.value; set => Field!.value = value; }
    public string defaultText { get => Field!.defaultText; set => Field!.defaultText = value; }
    public string correctSpriteName { get => _correctSpriteName ?? "Ui_common_frame_XQB_052"; set => _correctSpriteName = value; }
    public string wrongSpriteName { get => _worngSpriteName ?? "Ui_games_frame_XQB_003"; set => _worngSpriteName = value; }
    [Authored] public Color correctColor { get => _correctColor ?? Color.Gray; set => _correctColor = value; }
    [Authored] public Color errorColor { get => _errorColor ?? Color.Red; set => _errorColor = value; }

    public IInputValidator validator
    {
        get
        {
            if (_validator != null || Registry.TryGetValue(type, out _validator)) return _validator;
            D.error("Don't have validator of type: {0}", type);
            return _validator = defaultValidator;
        }
    }

    protected abstract InputField? Field { get; }
    protected abstract string FieldClass { get; }
    private protected abstract Dictionary<string, IInputValidator> Registry { get; }

    /// <summary>Sets another validator. The field keeps the character limit of its first validator.</summary>
    public void ChangeValidator(string type) => _validator = Registry[this.type = type];

    public bool IsInputValid(out string? error) => validator.IsValid(value, out error);

    /// <summary>Shows an error that was found elsewhere, such as by the server.</summary>
    public void SetError(string? error) => ShowResult(false, error);

    public void Reset()
    {
        value = "";
        ShowResult(true, null);
        if (correctSprite != null) correctSprite.SceneObject.SetActive(false);
    }

    protected virtual bool Check(out string? error) => IsInputValid(out error);
    protected abstract void RaiseResult(string str, bool ok, string? error);

    protected virtual void OnFirstFrame()
    {
        if (Field == null)
        {
            D.error("Must have {0} on ValidationInputComponennt", FieldClass);
            return;
        }
        Field.characterLimit = validator.maxChar <= LongestLimit ? validator.maxChar : 0;
        if (useValidateCallback) Field.onValidate += validator.OnValidate;
        EventDelegate.Add(Field.onChange, OnChange);
        EventDelegate.Add(Field.onSubmit, OnSubmit);
    }

    protected virtual void OnObjectDestroyed()
    {
        if (Field == null) return;
        if (useValidateCallback && _validator != null) Field.onValidate -= _validator.OnValidate;
        EventDelegate.Remove(Field.onChange, OnChange);
        EventDelegate.Remove(Field.onSubmit, OnSubmit);
    }

    private void OnSubmit() => onSubmit?.Invoke();

    private void OnChange()
    {
        value = value.TrimStart();
        var ok = Check(out var error);
        ShowResult(ok, error);
        RaiseResult(value, ok, error);
    }

    private void ShowResult(bool ok, string? error)
    {
        if (correctSprite != null)
        {
            correctSprite.SceneObject.SetActive(true);
            correctSprite.spriteName = ok ? correctSpriteName : wrongSpriteName;
        }
        if (errorLabel != null) (errorLabel.color, errorLabel.text) = ok ? (correctColor, validator.defaultTip) : (errorColor, error ?? "");
    }
}
