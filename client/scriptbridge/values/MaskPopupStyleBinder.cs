/*
 * Lets scripts use MaskPopupStyle values unboxed, without redirecting any method.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

public class MaskPopupStyleBinder : ScriptValueBinder<AddMaskPopupAction.MaskPopupStyle>;
