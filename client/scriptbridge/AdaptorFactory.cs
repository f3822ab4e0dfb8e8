using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Creates the native objects of script classes that derive from a native type: native code calls them, and they forward the calls
/// to the script.
/// </summary>
public abstract class AdaptorFactory<TNative, TInstance>(Func<ScriptObject, TInstance> create) : ScriptAdaptorFactory
    where TInstance : class, TNative, ScriptAdaptorInstance
{
    public override Type? NativeBaseType => typeof(TNative);
    public override Type InstanceType => typeof(TInstance);
    public override object CreateInstance(ScriptDomain domain, ScriptObject instance) => create(instance);
}
