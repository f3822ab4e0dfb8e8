/*
 * Runs the benchmarks named on the command line one after another in this process, or lists them
 * all when there are no arguments. Reflection finds every concrete subclass of Bench, so a new one
 * needs no registration, only a constructor without parameters.
 */
using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

internal static class Program
{
    private static int Main(string[] args)
    {
        // Handled before anything else, because Start launches this assembly with the option and
        // times the whole process.
        if (args is [EmptyWindow.Option]) return EmptyWindow.Show();
        var all = typeof(Program).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Bench)) && !type.IsAbstract)
            .Select(type => (Bench)Activator.CreateInstance(type)!)
            .OrderBy(bench => bench.Name, StringComparer.Ordinal).ToArray();
        if (args.Length == 0)
        {
            foreach (var bench in all) Console.WriteLine($"{bench.Name,-16} {bench.About}");
            return 0;
        }
        Log.IsPrinted = static (_, kind) => kind is not (LogKind.Info or LogKind.Warning);
        Desktop.SkiaFonts.Install();
        foreach (string name in args)
        {
            // Names are looked up as the loop reaches them, so benchmarks before an unknown name
            // have already run.
            if (all.FirstOrDefault(bench => bench.Name == name) is not { } bench)
            {
                Console.Error.WriteLine($"No benchmark is named '{name}'. ./bench lists them.");
                return 2;
            }
            bench.Run();
        }
        return Bench.AnyShort ? 1 : 0;
    }
}
