using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Makes the native halves of the script classes that derive from one native type.</summary>
public abstract class AdaptorFactory<TNative, TInstance>(Func<ScriptObject, TInstance> create) : ScriptAdaptorFactory
    where TInstance : class, TNative, ScriptAdaptorInstance
{
    public override Type? NativeBaseType => typeof(TNative);
    public override Type InstanceType => typeof(TInstance);
    public override object CreateInstance(ScriptDomain domain, ScriptObject instance) => create(instance);
}
