/*
 * Lets scripts use LiangBarsky values unboxed, without redirecting any method.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

public class LiangBarskyBinder : ScriptValueBinder<LiangBarsky>;
