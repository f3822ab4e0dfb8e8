/*
 * Lets native sorting use a script comparer; one Compare method serves both the plain and the
 * generic interface.
 */
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that implement IComparer.</summary>
public class IComparerAdapter() : AdaptorFactory<IComparer, IComparerAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IComparer, IComparer<object>
    {
        private ForwardedMember mCompare = new("Compare", "System.Collections.IComparer.Compare") { IsOpen = true };

        /// <summary>
        /// Null operands are passed on unchecked. Without an answer the result is 0, so the two
        /// count as equal.
        /// </summary>
        public int Compare(object? x, object? y) => mCompare.Ask(instance, x, y, out int order) ? order : 0;
    }
}
