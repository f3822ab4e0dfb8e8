using Cinderhold.Engine;

/// <summary>The ground, the fog and the wall, which show together which areas are won and which one is next.</summary>
public sealed class TownScenery
{
    private const float WallDelay = 1.1f;

    private readonly TownGround _ground;
    private readonly TownFog _fog;
    private readonly FogBanks _banks;

    public TownScenery()
    {
        Root = new SceneObject("TownLand").Transform;
        _ground = new TownGround(Root);
        _fog = new TownFog(Root);
        _banks = new FogBanks(Root);
        Wall = new TownWall(Root);
    }

    public Transform Root { get; }
    public TownWall Wall { get; }
    public ulong Won { get; private set; }

    /// <summary>The view of the next area; null if all areas are won.</summary>
    public NextAreaView? Next { get; private set; }

    /// <summary>
    /// Shows the won areas and the next one. The first call does so at once; later ones burn the fog away and move the wall
    /// outward.
    /// </summary>
    public void Show(ulong won, int next, int guardLevel)
    {
        bool isReveal = Won != 0;
        Won = won;
        _ground.Show(won, isReveal ? TownFog.BurnSeconds / 2 : 0);
        _fog.Show(won, next);
        _banks.Open(won | AreaSet.Of(next), isReveal);
        Wall.Surround(won, isReveal ? WallDelay : 0);
        Next?.Fall(TownFog.BurnSeconds);
        Next = next == AreaSet.None ? null : new NextAreaView(Root, next, guardLevel);
        if (isReveal) Next?.Rise(TownFog.BurnSeconds);
    }
}
