/*
 * Fills the given BindingList with the types that scripts may use, first those of the timelines
 * and then those of the battle and its guide. The list is written out by hand, so a new type that
 * scripts need must get its own entry here.
 */
using Cinderhold.Engine;
using Guide.Battle;

namespace Cinderhold;

/// <summary>Allows scripts to use members of the story timelines, the army of the first battle and the tutorial.</summary>
internal static class StoryBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(TimelineDialogContext));
        list.Whole(typeof(TimelineRevMsg));
        // The nested type has an entry of its own beside the one of its outer class.
        list.Whole(typeof(TimelineRevMsg.EffectInfo));
        list.Whole(typeof(TimelineHeroInfoMap));
        list.Whole(typeof(TimelineHeroInfo));
        list.Whole(typeof(EventConvertorUtil));
        list.Whole(typeof(ReportLayout));
        // Registered through PassOn, unlike the other types here, which go through Whole.
        list.PassOn(typeof(CustomSkinnedMeshRenderer));

        list.Whole(typeof(BattleTeam));
        list.Whole(typeof(BattleGroup));
        list.Whole(typeof(BattleTeamData));
        list.Whole(typeof(BattleUnitData));
        list.Whole(typeof(BattleSideType));
        list.Whole(typeof(BattleUnitType));
        list.Whole(typeof(BulletFlyType));
        list.Whole(typeof(MapArmyBodyState));
        list.Whole(typeof(BaseBattleUnit));
        list.Whole(typeof(BattleLogReport));
        list.Whole(typeof(BattleElementInfo));
        list.Whole(typeof(Battle2DElementInfo));
        list.Whole(typeof(RangedBattleElementInfo));
        list.Whole(typeof(RangedBattle2DElementInfo));
        list.Whole(typeof(GuideBattleElementInfo));
        list.Whole(typeof(GuideBattleFormGenerator));
        list.Whole(typeof(BattleFormInfo));
    }
}
