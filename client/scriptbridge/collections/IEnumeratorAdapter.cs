/*
 * Enumerates script objects through EnumeratorAdaptor and adds only the values for a missing
 * current element.
 */
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script enumerators of script objects.</summary>
public class IEnumeratorAdapter() : AdaptorFactory<IEnumerator<ScriptObject>, IEnumeratorAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<ScriptObject>(instance)
    {
        protected override ScriptObject? WithoutCurrent => null;
        /// <summary>
        /// The non-generic Current gives a boxed 0 here, the generic one null.
        /// </summary>
        protected override object? WithoutCurrentObject => 0;
    }
}
