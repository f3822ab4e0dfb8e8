namespace Cinderhold;

/// <summary>A window that is a plain panel.</summary>
public abstract class BasePanel : BaseUI;
