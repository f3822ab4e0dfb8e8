using System;

namespace Selvane.Config;

/// <summary>
/// A cell does not fit the type that the scripts declare for its column. No container is written; an export tool ends
/// with exit code 1.
/// </summary>
public sealed class MetaTypeConflictException(string column) : Exception("Error: " + column + " type conflict with script and excel");
