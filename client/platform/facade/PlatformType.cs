namespace Cinderhold;

public enum PlatformType
{
    Non = 0,
    WindowsEditor = 1,
    OSXEditor = 2,
    Android = 3,
    IOS = 4,
}
