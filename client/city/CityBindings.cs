namespace Cinderhold;

/// <summary>What scripts may reach of the town, its fog and its paths.</summary>
internal static class CityBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(SmartZombieRenderer));
    }
}
