namespace Cinderhold;

/// <summary>The base of windows that are simple panels.</summary>
public abstract class BasePanel : BaseUI;
