/*
 * Lets scripts use PopupAnimationDTO values unboxed, without redirecting any method.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

public class PopupAnimationDTOBinder : ScriptValueBinder<PopupAnimationDTO>;
