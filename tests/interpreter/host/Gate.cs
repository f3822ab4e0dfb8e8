namespace Cinderhold.SampleHost;

// One method in all the forms that a native method can have, for the tests of redirections.
public interface IGate
{
    string Open(string who);
}

public abstract class Doorway
{
    public abstract string Open(string who);
}

public sealed class Gate : Doorway, IGate
{
    public override string Open(string who) => "gate " + who;
}

public readonly struct Wicket : IGate
{
    public string Open(string who) => "wicket " + who;
}

public static class Gates
{
    public static string Open<T>(T who) => "gates " + who;
}
