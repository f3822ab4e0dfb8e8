using System;
using System.Runtime.CompilerServices;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Shell;

/// <summary>
/// Tests that a restart frees the script domain. A single remaining reference to a script object keeps the whole domain, with all
/// its screens and entities.
/// </summary>
public sealed class RestartMemoryTests
{
    [Fact]
    public void Nothing_holds_the_old_scripts_after_a_flight_a_battle_and_a_soft_restart()
    {
        using var world = new World();
        using var game = new GameStage();
        var old = PlayAndRestart(world);
        GameStage.EnterTown();

        // The generated script types are freed in several steps, each after a finalizer.
        for (int round = 0; round < 10 && old.IsAlive; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.False(old.IsAlive, "the domain of before the restart is still reachable");
        Assert.All(world.Errors, error => Assert.Contains("NewReloadGame!", error));
    }

    // This is a separate method, so that no local variable of the test refers to the domain.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference PlayAndRestart(World world)
    {
        WorldStage.FlyOut();
        GameStage.Call("LevelBattle", "Play", 101, null);
        GameStage.Until(static () => Cinderhold.Engine.Scenes.Find("TargetDialog(Clone)") != null, "the battle's goals");
        var domain = new WeakReference(HotFixFacade.Instance.appdomain);
        var endless = Tweens.Between(0f, 1f, 1, static _ => { }).WithLoops(-1, LoopKind.Yoyo);
        MainReloadManager.ReloadGame();
        world.Step(2);
        Assert.False(endless.IsAlive);
        return domain;
    }
}
