namespace Plugins.VJXPictureSDK;

/// <summary>Told how the upload of a picture went; by default nobody listens.</summary>
public class VJXPictureUploadCallbck;
