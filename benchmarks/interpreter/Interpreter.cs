/*
 * Runs the same small workloads three ways: as scripts in a ScriptDomain, as JavaScript in Jint,
 * and directly as C#. The methods of Speed serve twice, since their assembly is loaded into the
 * domain and also called natively. Run prepares both interpreters, lists the workloads as triples
 * of actions, measures all of them once, and then checks each figure and the means.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Interpreter;
using Cinderhold.Sample;
using Cinderhold.SampleHost;

namespace Cinderhold.Benchmarks;

/// <summary>Compares the script interpreter with a JavaScript interpreter that is also written in C#, and with native code.</summary>
public sealed class Interpreter : Bench
{
    /// <summary>
    /// These functions repeat the methods that the scripts call. "| 0" cuts the sum to 32 bits, and
    /// at ten million steps it does overflow. additions(8) adds 0 and 4 for the multiples of four
    /// and 1 for each of the six others, which gives 10. nativeCalls needs the global "target",
    /// which Run sets.
    /// </summary>
    private const string JavaScript = """
        function fib(n) { return n < 2 ? n : fib(n - 1) + fib(n - 2); }
        function additions(count) {
            let sum = 0;
            for (let i = 0; i < count; i++) { if ((i & 3) === 0) sum = (sum + i) | 0; else sum = (sum + 1) | 0; }
            return sum;
        }
        function fields(count) {
            const counter = { value: 0, step: 1 };
            for (let i = 0; i < count; i++) counter.value = counter.value + counter.step;
            return counter.value;
        }
        function listAdds(count) { const list = []; for (let i = 0; i < count; i++) list.push(i); return list.length; }
        function nativeCalls(count) { let sum = 0; for (let i = 0; i < count; i++) sum = (sum + target.Next(i)) | 0; return sum; }
        """;

    public override string About => "scripts: calls, sums, fields, lists and native calls, against Jint and native C#";

    public override void Run()
    {
        var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(NativeTarget).Assembly);
        using (var assembly = File.OpenRead(typeof(Speed).Assembly.Location)) domain.LoadAssembly(assembly);
        var type = domain.LoadedTypes[typeof(Speed).FullName!];
        var target = new NativeTarget();
        var jint = new Jint.Engine();
        jint.SetValue("target", target);
        jint.Execute(JavaScript);

        Action Script(string name, params object?[] args)
        {
            // The method is looked up here, by name and number of arguments, so the returned
            // action measures only the invocation.
            var method = type.GetMethod(name, args.Length);
            return () => domain.Invoke(method, null, args);
        }

        var works = new (string Name, Action Ours, Action Jint, Action Native)[]
        {
            ("fib(27)", Script("Fib", 27), () => jint.Invoke("fib", 27), () => Speed.Fib(27)),
            ("10M additions", Script("Additions", 10_000_000), () => jint.Invoke("additions", 10_000_000), () => Speed.Additions(10_000_000)),
            ("1M field accesses", Script("Fields", 1_000_000), () => jint.Invoke("fields", 1_000_000), () => Speed.Fields(1_000_000)),
            ("200k list adds", Script("ListAdds", 200_000), () => jint.Invoke("listAdds", 200_000), () => Speed.ListAdds(200_000)),
            ("1M native calls", Script("NativeCalls", 1_000_000, target), () => jint.Invoke("nativeCalls", 1_000_000), () =>
                Speed.NativeCalls(1_000_000, target)),
        };
        // Ratio gives our time divided by the other's. Its inverse is our speed: a ratio of 0.25
        // to Jint means four times as fast. ToList is essential, because the four loops and means
        // below would otherwise repeat the measurements each time.
        var figures = works.Select(w => (w.Name, Faster: 1 / Ratio(w.Ours, w.Jint, 3), Slower: Ratio(w.Ours, w.Native, 9))).ToList();
        foreach (var (name, faster, _) in figures) AtLeast($"{name}: speed by Jint's", faster, 1);
        AtLeast("mean speed by Jint's", Mean(figures.Select(f => f.Faster)), 3);
        foreach (var (name, _, slower) in figures) Show($"{name}: time by native C#'s", slower);
        AtMost("mean time by native C#'s", Mean(figures.Select(f => f.Slower)), 15);
    }

    /// <summary>
    /// This is the geometric mean, which suits ratios: 2 and 8 give 4, not 5. The values must be
    /// positive, and an empty sequence throws.
    /// </summary>
    private static double Mean(IEnumerable<double> values) => Math.Exp(values.Average(Math.Log));
}
