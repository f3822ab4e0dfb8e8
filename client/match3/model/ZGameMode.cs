/*
 * Tells apart two game modes, stored as unsigned 16-bit numbers.
 */
namespace Cinderhold;

public enum ZGameMode : ushort
{
    NORMAL = 0,
    CHALLENGE = 1,
}
