using System;

namespace Cinderhold.Desktop;

/// <summary>Thrown when a remote command is invalid, or when the game does not reach the state that it waits for.</summary>
internal sealed class CommandException(string message) : Exception(message);
