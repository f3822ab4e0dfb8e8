using System;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Teaches a domain how scripts and native code meet. Called once for each domain, when its assembly is loaded and
/// before the first script runs.
/// </summary>
public partial class HotFixBinding
{
    private static HotFixBinding? _instance;
    private bool _isBind;

    public static HotFixBinding instance => _instance ??= new HotFixBinding();

    private static ScriptDomain Domain => HotFixFacade.Instance.appdomain;

    public void Init()
    {
        if (_isBind) return;
        _isBind = true;
        RegisterDelegate(Domain);
        CrossBindingAdapter(Domain);
        JsonRedirections.Register(Domain);
        RegisterValueBinders(Domain);
        // Before the bindings: the first one registered for a method stays.
        HotFixRegisterCLRMethod.OnInit(Domain);
        try
        {
            CLRBindings.Initialize(Domain);
        }
        catch (Exception failure)
        {
            Log.Error($"HotFixBinding CLRBindings Failed:{failure.Message} {failure.StackTrace}");
        }
        ThreadPool.QueueUserWorkItem(static domain => domain.PrepareDelegates(), Domain, preferLocal: false);
    }

    /// <summary>The next <see cref="Init"/> registers again: for a new domain.</summary>
    public void Clear() => _isBind = false;

    public static void ResetStatic() => _instance = null;
}
