using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Lets scripts use colors unboxed, as they are stored in native memory, through compiled calls of their members.</summary>
public class ColorBinder : ScriptValueBinder<Color>;
