/*
 * Enumerates long values through EnumeratorAdaptor, which does the forwarding.
 */
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of long values.</summary>
public class IEnumeratorInt64Adapter() : AdaptorFactory<IEnumerator<long>, IEnumeratorInt64Adapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<long>(instance)
    {
        /// <summary>
        /// An element can be 0 as well, so only MoveNext tells whether there is one.
        /// </summary>
        protected override long WithoutCurrent => 0;
        protected override object? WithoutCurrentObject => 0;
    }
}
