/*
 * Forwards Clone to a script object, so that native code can copy it through ICloneable.
 */
using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that implement ICloneable.</summary>
public class ICloneableAdapter() : AdaptorFactory<ICloneable, ICloneableAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ICloneable
    {
        private ForwardedMember mClone = new("Clone") { IsOpen = true };

        /// <summary>
        /// Despite the non-nullable return type, the result is null when the script gives no
        /// answer.
        /// </summary>
        public object Clone() => mClone.Ask(instance, out object copy) ? copy : null!;
    }
}
