using System;

namespace Cinderhold.Engine;

/// <summary>
/// Marks what a template or a data asset may set and what a copy takes over. Public fields need no mark; private
/// fields and properties do. <see cref="NotAuthoredAttribute"/> takes a public field out. On a class or a struct it
/// marks a record that may stand in such a field, alone or in an array or list; a copy gets records of its own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks a public field that belongs to the running object alone.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>Marks a component that writes files: no template, clip or timeline may call its methods, since these can be downloads.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotWiredAttribute : Attribute;
