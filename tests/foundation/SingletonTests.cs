using Xunit;

namespace Cinderhold.Tests.Foundation;

public class SingletonTests
{
    private sealed class Keeper : SingletonNew<Keeper>
    {
        public static string Calls = "";

        public override void Init() => Calls += Instance == this ? "init " : "other ";
        public override void UnInit() => Calls += "uninit ";
    }

    [Fact]
    public void SingletonNew_is_made_on_use_destroyed_and_made_again()
    {
        Keeper.DestroyInstance();
        Assert.False(Keeper.HasInstance());
        var first = Keeper.Instance;
        Keeper.CreateInstance();
        Assert.Same(first, Keeper.GetInstance());
        Keeper.DestroyInstance();
        Assert.NotSame(first, Keeper.Instance);
        Keeper.DestroyInstance();
        Assert.Equal("init uninit init uninit ", Keeper.Calls);
    }
}
