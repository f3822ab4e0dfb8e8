/*
 * Adds a row of stars to the hero icon, which is empty if the view has none.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A hero's icon with a row of stars.</summary>
public class ComHeroStarSkin : ComHeroSkin
{
    public readonly SceneObject?[] stars;

    public ComHeroStarSkin(SceneObject viewObj) : base(viewObj) =>
        stars = (SceneObject?[]?)_viewSkin?.GetMultipleProperty("stars", typeof(SceneObject), 0) ?? [];

    public void SetStar(int count)
    {
        // With five stars, a count of 3 activates indexes 0 to 2 and deactivates 3 and 4.
        for (var i = 0; i < stars.Length; i++) UITools.SetGameActive(stars[i], i < count);
    }
}
