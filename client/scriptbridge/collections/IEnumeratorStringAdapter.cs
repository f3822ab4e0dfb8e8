/*
 * Presents a script object to native code as an enumerator of strings: stepping comes from the
 * inherited EnumeratorAdaptor, and this class adds just the two substitute values.
 */
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of strings.</summary>
public class IEnumeratorStringAdapter() : AdaptorFactory<IEnumerator<string>, IEnumeratorStringAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<string>(instance)
    {
        protected override string WithoutCurrent => "";
        protected override object? WithoutCurrentObject => 0;
    }
}
