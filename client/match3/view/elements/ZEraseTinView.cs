namespace Cinderhold;

/// <summary>Shows a tin: its template does, in one piece.</summary>
public class ZEraseTinView : ZEraseElementView;
