using System;

namespace Selvane.Config;

/// <summary>
/// A cell does not fit the column's type that the scripts declare. The container is not written, and an export tool ends with exit
/// code 1.
/// </summary>
public sealed class MetaTypeConflictException(string column) : Exception("Error: " + column + " type conflict with script and excel");
