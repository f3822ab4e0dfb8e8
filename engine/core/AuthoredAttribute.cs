using System;

namespace Cinderhold.Engine;

/// <summary>
/// Marks a member that templates and data assets can set and that copies take over. Public fields need no mark; private fields and
/// properties do. <see cref="NotAuthoredAttribute"/> excludes a public field. On a class or struct, the attribute marks a record
/// that such a member can hold, alone or in an array or list; copies get records of their own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Excludes a public field from templates and copies, since it holds runtime state.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>Marks a component that writes files: no template, clip or timeline may call its methods, since these can be downloads.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotWiredAttribute : Attribute;
