using System;
using System.Collections;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that native code enumerates.</summary>
public class IEnumerableAdapter() : AdaptorFactory<IEnumerable, IEnumerableAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IEnumerable
    {
        // Called as the interface's method, since iterators and many collections have it under the interface's name only.
        public IEnumerator GetEnumerator() =>
            instance is IEnumerable elements && !instance.Type.Domain.IsOver ? elements.GetEnumerator()
                : Array.Empty<object>().GetEnumerator();
    }
}
