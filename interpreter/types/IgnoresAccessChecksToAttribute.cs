namespace System.Runtime.CompilerServices;

/// <summary>
/// An attribute that the runtime recognizes by its name. It gives an assembly access to the internal members of another one.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
internal sealed class IgnoresAccessChecksToAttribute(string assemblyName) : Attribute
{
    public string AssemblyName { get; } = assemblyName;
}
