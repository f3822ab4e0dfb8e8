/*
 * Describes to the interpreter how a script routine is exposed to native code, and wraps the
 * script object in an Adaptor. There is no native base class, so NativeBaseType is null and the
 * three interfaces are listed instead. InstanceType has to name the type that CreateInstance
 * builds.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script methods that yield, so that they can run as routines.</summary>
public class MyRoutineAdapter : ScriptAdaptorFactory
{
    public override Type? NativeBaseType => null;
    public override IReadOnlyList<Type> NativeBaseTypes { get; } = [typeof(IEnumerator<object>), typeof(IEnumerator), typeof(IDisposable)];
    public override Type InstanceType => typeof(Adaptor);
    public override object CreateInstance(ScriptDomain domain, ScriptObject instance) => new Adaptor(instance);

    public class Adaptor(ScriptObject? instance = null) : EnumeratorAdaptor<object>(instance)
    {
        protected override object? WithoutCurrent => null;
        protected override object? WithoutCurrentObject => null;

        public override string? ToString() => instance == null ? base.ToString() : ScriptText.Of(instance);
    }
}
