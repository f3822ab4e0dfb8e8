using System;

namespace Cinderhold.Journey;

/// <summary>Thrown when the journey cannot continue.</summary>
internal sealed class JourneyException(string message) : Exception(message);
