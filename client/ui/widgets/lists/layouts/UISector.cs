using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A container that leaves its children where they are.</summary>
public class UISector : WidgetContainer;
