namespace Cinderhold;

/// <summary>Displays a tin.</summary>
public class ZEraseTinView : ZEraseElementView;
