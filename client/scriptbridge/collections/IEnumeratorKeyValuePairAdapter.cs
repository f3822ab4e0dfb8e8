using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of pairs with a long key and a script object.</summary>
public class IEnumeratorKeyValuePairAdapter()
    : AdaptorFactory<IEnumerator<KeyValuePair<long, ScriptObject>>, IEnumeratorKeyValuePairAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<KeyValuePair<long, ScriptObject>>(instance)
    {
        protected override KeyValuePair<long, ScriptObject> WithoutCurrent => default;
        protected override object? WithoutCurrentObject => null;
    }
}
