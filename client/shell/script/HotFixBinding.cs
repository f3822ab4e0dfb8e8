using System;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Registers the delegates, adaptors and redirections that connect scripts and native code. Called once for each domain, after its
/// assembly is loaded and before the first script runs.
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
        // Must come before the bindings, since the first redirection that is registered for a method stays.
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

    /// <summary>Makes the next <see cref="Init"/> register everything again, for a new domain.</summary>
    public void Clear() => _isBind = false;

    public static void ResetStatic() => _instance = null;
}
