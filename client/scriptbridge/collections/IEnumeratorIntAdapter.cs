/*
 * Enumerates int values through EnumeratorAdaptor, which does the forwarding.
 */
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of int values.</summary>
public class IEnumeratorIntAdapter() : AdaptorFactory<IEnumerator<int>, IEnumeratorIntAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<int>(instance)
    {
        /// <summary>
        /// Equals a genuine element 0, so callers must go by the result of MoveNext.
        /// </summary>
        protected override int WithoutCurrent => 0;
        protected override object? WithoutCurrentObject => 0;
    }
}
