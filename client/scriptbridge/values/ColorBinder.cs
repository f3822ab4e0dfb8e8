using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Scripts compute with colors as they lie in native memory, through compiled calls of their members: nothing is boxed,
/// and nothing needs to be replaced.
/// </summary>
public class ColorBinder : ScriptValueBinder<Color>;
