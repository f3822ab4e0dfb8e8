/*
 * Binds ValidationComponent to an InputField, relays its selection events and supports comparison
 * with a first password field. At each change of the text the base class calls Check, shows the
 * result and then calls RaiseResult. The validators come from a static registry that all instances
 * share, so any state in a validator is shared too.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Validates the text in an <see cref="InputField"/>.</summary>
public class ValidationInputComponent : ValidationComponent
{
    public delegate void ValidResultDelegate(string str, bool ok, string? error);

    private static readonly Dictionary<string, IInputValidator> validators = [];

    public InputField? input;

    /// <summary>The first password field, for a field that confirms it.</summary>
    public InputField? compareInput;

    /// <summary>The result of the last check.</summary>
    [NotAuthored] public bool validateStatus;

    public event ValidResultDelegate? onValidResult;
    public event Action? onSelect, onDeselect;

    protected override InputField? Field => input;
    protected override string FieldClass => nameof(InputField);
    private protected override Dictionary<string, IInputValidator> Registry => validators;

    public static void RegisterValidator(IInputValidator v) => validators[v.type] = v;
    public static void UnRegisterAllValidator() => validators.Clear();
    public static void ResetStatic() => validators.Clear();

    protected override bool Check(out string? error)
    {
        // Fields of the same type share one validator, so the target is set anew before the check.
        // Otherwise the text could be compared with the field of another component.
        if (compareInput != null && validator is ConfirmPasswordValidator confirming) confirming.SetCompareTarget(compareInput);
        // Stored before RaiseResult runs, so handlers of onValidResult already see the new status.
        return validateStatus = IsInputValid(out error);
    }

    protected override void RaiseResult(string str, bool ok, string? error) => onValidResult?.Invoke(str, ok, error);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The base method reports a missing field but returns normally, so the check is needed
        // here again.
        if (input == null) return;
        EventDelegate.Add(input.onSelect, OnInputSelected);
        EventDelegate.Add(input.onDeselect, OnInputDeselected);
    }

    protected override void OnObjectDestroyed()
    {
        base.OnObjectDestroyed();
        if (input == null) return;
        EventDelegate.Remove(input.onSelect, OnInputSelected);
        EventDelegate.Remove(input.onDeselect, OnInputDeselected);
    }

    private void OnInputSelected() => onSelect?.Invoke();
    private void OnInputDeselected() => onDeselect?.Invoke();
}
