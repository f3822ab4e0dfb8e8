using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The four trails of two combined bombs.</summary>
public class EffectSuperBoom : Component
{
    public SceneObject? LeftObj, RightObj, UpObj, DownObj;

    protected void OnCreated()
    {
        LeftObj = Trail("left");
        RightObj = Trail("right");
        UpObj = Trail("up");
        DownObj = Trail("down");
    }

    private SceneObject? Trail(string side) => Transform.Find("pivot/trail_" + side)?.SceneObject;
}
