/*
 * Works out a row of offsets from rest in advance and returns a function that eases from one to
 * the next, adding the offset to the starting value. The end value is ignored.
 */
using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Movements that swing about a value and return to it.</summary>
internal static class TweenSwings
{
    public static TweenWay<Vector3> Punch(Vector3 punch, float duration, int vibrato, float elasticity)
    {
        var turns = new Vector3[CountOf(duration, vibrato)];
        // Odd turns swing to the opposite side, scaled by elasticity; at 0 they stop at rest.
        for (int i = 0; i < turns.Length; i++)
            turns[i] = punch * Fading(i, turns.Length) * (i % 2 == 0 ? 1 : -elasticity);
        return Through(turns);
    }

    public static TweenWay<Vector3> Shake(Vector3 strength, float duration, int vibrato, float randomness, bool fadeOut)
    {
        var turns = new Vector3[CountOf(duration, vibrato)];
        // The random turns are drawn once here, so repeated passes follow the same path.
        float angle = EngineRandom.Range(0f, 360f);
        for (int i = 0; i < turns.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            turns[i] = new Vector3(cos, sin, EngineRandom.Range(-1f, 1f)) * strength * (fadeOut ? Fading(i, turns.Length) : 1);
            angle += 180 + EngineRandom.Range(-randomness, randomness);
        }
        return Through(turns);
    }

    private static int CountOf(float duration, int vibrato) => Math.Clamp((int)(vibrato * duration), 2, 1000);

    /// <summary>
    /// For 5 turns: 1, 0.8, 0.6, 0.4, 0.2.
    /// </summary>
    private static float Fading(int turn, int count) => 1 - (float)turn / count;

    // Moves from rest to each turning point in turn, and back to rest.
    private static TweenWay<Vector3> Through(Vector3[] turns) => (from, _, part) =>
    {
        float place = Math.Clamp(part, 0f, 1f) * (turns.Length + 1);
        // 5 turns make 6 legs. At part 1, place is 6; the cap keeps next at 5, which ends the last
        // leg at rest and avoids reading past the array.
        int next = Math.Min((int)place, turns.Length);
        var last = next == 0 ? default : turns[next - 1];
        return from + Vector3.Lerp(last, next == turns.Length ? default : turns[next], Easing.Part(Ease.InOutSine, place - next));
    };
}
