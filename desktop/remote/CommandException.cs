using System;

namespace Cinderhold.Desktop;

/// <summary>A remote command is misspelt, or the game does not show what it waits for.</summary>
internal sealed class CommandException(string message) : Exception(message);
