using System;

namespace Cinderhold.Engine;

/// <summary>
/// Marks what a template or a data asset may set and what a copy takes over. Public fields need no mark; private
/// fields and properties do. <see cref="NotAuthoredAttribute"/> takes a public field out.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks a public field that belongs to the running object alone.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
