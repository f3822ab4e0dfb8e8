using System;
using System.Collections;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that native code enumerates.</summary>
public class IEnumerableAdapter() : AdaptorFactory<IEnumerable, IEnumerableAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IEnumerable
    {
        private ForwardedMember mGetEnumerator = new("GetEnumerator") { IsOpen = true };

        public IEnumerator GetEnumerator() =>
            mGetEnumerator.Ask(instance, out IEnumerator elements) ? elements : Array.Empty<object>().GetEnumerator();
    }
}
