/*
 * Lets native code order script objects by forwarding both forms of CompareTo to one script
 * method.
 */
using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that implement IComparable.</summary>
public class IComparableAdapter() : AdaptorFactory<IComparable, IComparableAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IComparable, IComparable<object>
    {
        private ForwardedMember mCompareTo = new("CompareTo", "System.IComparable.CompareTo") { IsOpen = true };

        /// <summary>
        /// Without an answer the result is 0, which means equal; a script answer of -1 is passed on
        /// and places this object before obj.
        /// </summary>
        public int CompareTo(object? obj) => mCompareTo.Ask(instance, obj, out int order) ? order : 0;
    }
}
