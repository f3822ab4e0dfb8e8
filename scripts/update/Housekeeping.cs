using Cinderhold;
using Drowsel.Util;

/// <summary>Lets go of what was put away and is not wanted any more.</summary>
public static class Housekeeping
{
    private const float SecondsBetweenLooks = 1;

    public static void Begin() => UpdateFacade.Add(new Updator(SecondsBetweenLooks, false, false, Look, null));

    private static void Look(object? unused)
    {
        SceneObjectPool2.instance.Tick();
        ResourceReleaseFacade.instance.Tick(false);
    }
}
