namespace System.Runtime.CompilerServices;

/// <summary>The run time knows this attribute by its name: an assembly that bears it may use another's internals.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
internal sealed class IgnoresAccessChecksToAttribute(string assemblyName) : Attribute
{
    public string AssemblyName { get; } = assemblyName;
}
