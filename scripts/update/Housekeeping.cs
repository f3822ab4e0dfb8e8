using Cinderhold;
using Drowsel.Util;

/// <summary>Regularly releases pooled objects and resources that are no longer used.</summary>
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
