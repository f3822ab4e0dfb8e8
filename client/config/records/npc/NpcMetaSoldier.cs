/*
 * Carries one team's soldier id and count, created by NpcMeta.getSoldier.
 */
namespace Cinderhold;

public class NpcMetaSoldier
{
    public string soldierId = "";
    public int soldierCount;
}
