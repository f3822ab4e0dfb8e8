using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stands beside a <see cref="BastideUIInput"/> in templates, and does nothing.</summary>
public class BastideUIInputGuiCompanion : Component;
