using System;
using System.IO;
using Cinderhold.Interpreter;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold.Benchmarks;

/// <summary>Measures native code that calls methods overridden in scripts, as the map does for every entity in every frame.</summary>
public sealed class Adaptors : Bench
{
    private const int Calls = 5000;

    public override string About => "5,000 calls from native code to script overrides, against the same calls among scripts";

    public override void Run()
    {
        using (var assembly = File.OpenRead(typeof(Counter).Assembly.Location)) HotFixFacade.Instance.appdomain.LoadAssembly(assembly);
        HotFixBinding.instance.Init();
        var domain = HotFixFacade.Instance.appdomain;
        var type = domain.LoadedTypes[nameof(Counter)];
        var script = type.CreateInstance();
        var command = (BaseCommand)script.NativeInstance!;
        var notification = new Notification("bench");
        var among = type.GetMethod(nameof(Counter.Call))!;
        void Forwarded()
        {
            for (int i = 0; i < Calls; i++) command.Execute(notification);
        }

        ScriptGate.Enter(); // as the frames of the game do
        // Warms up until the runtime has optimized the code, since the game reaches that state too.
        for (long end = Environment.TickCount64 + 3000; Environment.TickCount64 < end;) Forwarded();
        AtMost("5,000 forwarded calls by the interpreter's own", Ratio(Forwarded, () => domain.Invoke(among, null, command, notification, Calls), 101), 3);
        AtMost("allocated for a forwarded call", Bytes(Forwarded) / Calls, 0, " bytes");

        var values = domain.LoadedTypes[nameof(Values)];
        var add = values.GetMethod(nameof(Values.AddColors))!;
        const int additions = 1_000_000;
        AtMost("a million colors added by native C#'s", Ratio(() => domain.Invoke(add, null, additions), () => Values.AddColors(additions), 9), 100);
        AtMost("allocated for them", Bytes(() => domain.Invoke(add, null, additions), 3), 200, " bytes");
        ScriptGate.Exit();
        HotFixFacade.ResetStatic();
    }
}
