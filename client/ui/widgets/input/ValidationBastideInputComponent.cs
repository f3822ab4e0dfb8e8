/*
 * Binds the shared checks of ValidationComponent to a BastideUIInput by supplying the field, a
 * registry and the result event. The registry is static, so all instances share its validators
 * until ResetStatic empties it.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Validates the text in a <see cref="BastideUIInput"/>.</summary>
public class ValidationBastideInputComponent : ValidationComponent
{
    public delegate void ValidResultDelegate(string str, bool ok, string? error);

    private static readonly Dictionary<string, IInputValidator> validators = [];

    public BastideUIInput? input;

    public event ValidResultDelegate? onValidResult;

    protected override InputField? Field => input;
    protected override string FieldClass => nameof(BastideUIInput);
    private protected override Dictionary<string, IInputValidator> Registry => validators;

    /// <summary>
    /// A validator with an already registered type replaces the earlier one.
    /// </summary>
    public static void RegisterValidator(IInputValidator v) => validators[v.type] = v;
    public static void ResetStatic() => validators.Clear();

    protected override void RaiseResult(string str, bool ok, string? error) => onValidResult?.Invoke(str, ok, error);
}
