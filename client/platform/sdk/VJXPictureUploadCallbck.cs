namespace Plugins.VJXPictureSDK;

/// <summary>Base class of the callbacks for uploaded pictures.</summary>
public class VJXPictureUploadCallbck;
