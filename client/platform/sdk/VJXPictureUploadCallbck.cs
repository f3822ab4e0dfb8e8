namespace Plugins.VJXPictureSDK;

/// <summary>Base of the callbacks for uploaded pictures.</summary>
public class VJXPictureUploadCallbck;
