namespace Cinderhold;

/// <summary>Shows a metal tube.</summary>
public class ZEraseMetalTubeElementView : ZErasePitchedElementView;
