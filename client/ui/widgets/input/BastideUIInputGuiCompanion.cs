using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Does nothing. Templates contain it beside a <see cref="BastideUIInput"/>.</summary>
public class BastideUIInputGuiCompanion : Component;
