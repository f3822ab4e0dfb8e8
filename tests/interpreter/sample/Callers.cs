using System;
using Cinderhold.SampleHost;

namespace Cinderhold.Sample;

/// <summary>Calls a native method in all possible ways.</summary>
public static class Callers
{
    public static string Directly(string who) => Call(new Gate(), who);

    public static string ByMethodGroup(string who) => Array.ConvertAll([who], new Gate().Open)[0];

    public static string ByInterface(string who) => Call((IGate)new Gate(), who);

    public static string ByBaseClass(string who) => Call((Doorway)new Gate(), who);

    public static string ByMethodGroupOfInterface(string who) => Call(((IGate)new Gate()).Open, who);

    public static string ByConstraint(string who) => Constrained(new Wicket(), who);

    public static string ByBox(string who) => Call((IGate)new Wicket(), who);

    public static string ByGenericMethodGroup(string who) => Call(Gates.Open, who);

    private static string Call(Gate gate, string who) => gate.Open(who);

    private static string Call(IGate gate, string who) => gate.Open(who);

    private static string Call(Doorway gate, string who) => gate.Open(who);

    private static string Call(Func<string, string> open, string who) => open(who);

    private static string Constrained<T>(T gate, string who) where T : IGate => gate.Open(who);
}
