namespace Cinderhold.Engine;

/// <summary>The common base of grids, tables and other components that arrange their child objects.</summary>
public class WidgetContainer : Component;
