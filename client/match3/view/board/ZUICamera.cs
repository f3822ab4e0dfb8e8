using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The camera that draws the battle's screens and its board.</summary>
public class ZUICamera : ZSingleton.Singleton<ZUICamera>
{
    public Camera? UICamera => UIManager.instance?.uiCamera;
}
