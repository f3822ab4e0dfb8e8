/*
 * Passes a transform's scene object to CommonUtil to set its layer.
 */
using Cinderhold;
using Cinderhold.Engine;

namespace Tessary.Chat;

public class GameUtils
{
    public static void ChangeSceneObjectLayer(Transform parent, int layer) => CommonUtil.SetSceneObjectLayer(parent.SceneObject, layer);
}
