using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script iterators over pairs of a long number and a script object.</summary>
public class IEnumeratorKeyValuePairAdapter()
    : AdaptorFactory<IEnumerator<KeyValuePair<long, ScriptObject>>, IEnumeratorKeyValuePairAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<KeyValuePair<long, ScriptObject>>(instance)
    {
        protected override KeyValuePair<long, ScriptObject> WithoutCurrent => default;
        protected override object? WithoutCurrentObject => null;
    }
}
