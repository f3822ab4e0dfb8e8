namespace Cinderhold;

public static class ResourceUtils
{
    /// <summary>
    /// The address of a certain version of an asset: "ui/a.png" in version 12 becomes "ui/a.12.png" in the platform's folder.
    /// </summary>
    public static string GetAssetURL(string cdnPrefix, string relativeURL, string version)
    {
        int dot = relativeURL.LastIndexOf('.');
        string versioned = relativeURL.Insert(dot < 0 ? relativeURL.Length : dot, "." + version);
        return cdnPrefix + (PlatformManager.IsIOS ? "Assets/IOS/" : "Assets/Android/") + versioned;
    }
}
