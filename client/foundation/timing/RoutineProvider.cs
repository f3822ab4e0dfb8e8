using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hosts the routines of classes that are not components. It is kept across scenes.</summary>
public class RoutineProvider : Component
{
    private static RoutineProvider? instance;

    public static RoutineProvider Instance
    {
        get
        {
            if (instance == null)
            {
                var host = new SceneObject(nameof(RoutineProvider));
                host.KeepAcrossScenes();
                instance = host.AddComponent<RoutineProvider>();
            }

            return instance!;
        }
    }

    public static void ResetStatic() => instance = null;
}
