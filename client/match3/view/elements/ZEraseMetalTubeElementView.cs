namespace Cinderhold;

/// <summary>Displays a metal tube.</summary>
public class ZEraseMetalTubeElementView : ZErasePitchedElementView;
