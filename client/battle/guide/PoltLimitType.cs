/*
 * Lists the kinds of restriction that a PlotLimit can carry.
 */
namespace Cinderhold;

public enum PoltLimitType
{
    None = 0,
    Forbidden = 1,
    BuildingGroup = 2,
}
