using System.Numerics;
using Cinderhold.Engine;

/// <summary>One section of the road with its part of the wall and three stops. The road repeats it as often as its levels need.</summary>
public sealed class RoadStretch : GameScreen
{
    public const int Height = 528, Stops = 3;

    /// <summary>The number of widget depths that a stretch uses: one for every eight units of its height.</summary>
    private const int Depths = Height / 8;

    private static readonly Vector2[] _stopPlaces = [new(90, -132), new(300, 0), new(90, 132)];
    private static readonly Color _warm = Color.FromHex(0xC49B7C), _slate = Color.FromHex(0x6B888C), _cold = Color.FromHex(0xA4C4C8);

    private readonly int _firstStop;

    /// <param name="number">The stretch's index. Stretch 0 has the first stop; negative ones lie before it.</param>
    /// <param name="originY">The height of stretch 0 in the picture.</param>
    public RoadStretch(Panel picture, int number, float originY) : base("UI/Road/RoadStretch", picture)
    {
        _firstStop = number * Stops;
        Root.Transform.LocalPosition = new Vector3(0, originY + number * Height, 0);
        var lands = Parts("lands");
        for (int i = 0; i < lands.Length; i++) lands[i].SetActive((number - i) % lands.Length == 0);
        foreach (var thing in Part("standing").GetComponentsInChildren<Widget>(true))
            if (thing.depth >= 0) thing.depth -= number * Depths;
    }

    /// <summary>Returns the position of a stop relative to stretch 0.</summary>
    public static Vector2 PlaceOf(int stop) => _stopPlaces[stop % Stops] + new Vector2(0, stop / Stops * Height);

    /// <summary>Updates the colors: up to the open stop the road is warm and its beacons burn, beyond it the dead stand in fog.</summary>
    public void Show(int openStop, int stopCount)
    {
        var legs = Parts("legs");
        for (int i = 0; i < legs.Length; i++)
        {
            legs[i].SetActive(_firstStop + i < stopCount);
            legs[i].GetComponent<Widget>()!.color = _firstStop + i <= openStop ? _warm : _slate;
        }
        bool isReached = _firstStop <= openStop || openStop == stopCount;
        Part("beacon").SetActive(isReached);
        Part("corner").SetActive(!isReached);
        Part("dead").SetActive(!isReached);
        Part("fog").SetActive(!isReached);
        Part("banks").SetActive(!isReached && _firstStop > openStop + Stops);
        foreach (var thing in Part("standing").GetComponentsInChildren<Widget>()) thing.color = isReached ? Color.White : _cold;
    }
}
