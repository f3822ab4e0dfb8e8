using System;

namespace Cinderhold.Journey;

/// <summary>The journey cannot go on.</summary>
internal sealed class JourneyException(string message) : Exception(message);
