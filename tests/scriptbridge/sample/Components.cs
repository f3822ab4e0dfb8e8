using System.Collections;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Moves its object by one unit per frame.</summary>
public class Walker : Component
{
    public static readonly List<string> Calls = [];

    public int Steps = 2;

    private void OnCreated() => Calls.Add($"created {Steps} {SceneObject.Name}");
    private void OnFirstFrame() => Calls.Add("first frame");

    private void OnFrame()
    {
        Steps++;
        SceneObject.Transform.LocalPosition += new System.Numerics.Vector3(1, 0, 0);
    }
}

/// <summary>
/// A component that is also found by its base class. The engine calls only methods that the class itself declares, so it calls none
/// here.
/// </summary>
public class Runner : Walker;

public class Patience : Wait
{
    public static bool Holds = true;

    public override bool KeepsWaiting => Holds;
}

public static class Components
{
    public static string Add(SceneObject owner)
    {
        var walker = owner.AddComponent<Walker>();
        owner.AddComponent<Runner>();
        var found = owner.GetComponent<Walker>();
        return $"{ReferenceEquals(walker, found)} {owner.GetComponent<Label>() == null} {owner.GetComponents<Walker>().Count} " +
            $"{owner.GetComponentInChildren<Runner>() != null} {Scenes.FindFirst<Walker>() != null} {found!.Steps} " +
            $"{owner.GetComponent<Ghost>() == null} {LuaHelper.GetOrCreateComponent<Ghost>(owner) != null} " +
            $"{LuaHelper.GetOrCreateComponent<Runner>(owner) == owner.GetComponent<Runner>()}";
    }

    public static IEnumerator Wait(List<string> log)
    {
        log.Add("begins");
        yield return null;
        log.Add("next frame");
        yield return new Patience();
        log.Add("over");
    }

    private class Ghost : Component;
}
