using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of pairs with an int key and a script object.</summary>
public class IEnumeratorKeyValuePairIntAdapter()
    : AdaptorFactory<IEnumerator<KeyValuePair<int, ScriptObject>>, IEnumeratorKeyValuePairIntAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<KeyValuePair<int, ScriptObject>>(instance)
    {
        protected override KeyValuePair<int, ScriptObject> WithoutCurrent => default;
        protected override object? WithoutCurrentObject => 0;
    }
}
