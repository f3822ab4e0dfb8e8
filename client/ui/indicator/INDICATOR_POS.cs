namespace Cinderhold;

/// <summary>The area that a waiting indicator covers.</summary>
public enum INDICATOR_POS { BUTTON = 1, CUSTOM, LIST, DIALOG, SCREEN }
