/// <summary>The player looks at the campaign and picks a level.</summary>
public sealed class RoadState() : GameState(StateKind.Road, "music_title")
{
    private LevelMap _map = null!;

    public static void Play(int index) => States.Go(new LevelBattle(Campaign.Levels[index])
    {
        Won = () => Campaign.Win(index),
        Next = index + 1 < Campaign.Levels.Length ? () => Play(index + 1) : null,
    });

    public override void Enter(GameState? previous) => _map = Own(new LevelMap());

    public override void Uncover()
    {
        _map.Close();
        Enter(null);
    }
}
