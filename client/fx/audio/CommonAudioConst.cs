/*
 * Names battle sounds as compile-time constants, whose values are copied into the code that uses
 * them, so a changed value needs a rebuild.
 */
namespace Cinderhold;

/// <summary>Sounds of the army in the tutorial.</summary>
public static class CommonAudioConst
{
    public const string TANK_FIRE = "PVP_Default_ShootingOfTank";
    public const string AIRFORCE_FIRE = "PVP_Default_ShootingOfAirforce";
    public const string MISSLE_FIRE = "PVP_Default_ShootingOfMisslelauncher";
    public const string INFANTRY_DEATH = "PVP_Default_DeathOfInfantry";
    public const string TANK_BOMB = "PVP_Default_BombOfTank";
}
