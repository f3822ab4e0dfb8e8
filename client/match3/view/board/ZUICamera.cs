using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The camera that draws the battle screens and the board.</summary>
public class ZUICamera : ZSingleton.Singleton<ZUICamera>
{
    public Camera? UICamera => UIManager.instance?.uiCamera;
}
