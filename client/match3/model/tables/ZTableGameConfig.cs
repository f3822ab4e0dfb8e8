/*
 * Holds the general settings as one wide row with typed properties. Read fills an Entry by column
 * name, and IdOf gives the base reader the integer id that identifies the row. The settings are
 * plain values, except for the coin multipliers and their gem prices, which go into two private
 * arrays that share an index and are reached through getters that check it. The setters are
 * private, so code outside Entry can only read the settings. A new setting needs both a property
 * and a line in Read, since without that line it keeps the default value of its type.
 */
namespace Cinderhold;

/// <summary>The table of general battle settings. Only the row with id 1 is used.</summary>
public sealed class ZTableGameConfig() : ZTableReader<int, ZTableGameConfig.Entry>(TAB_FILE_DATA)
{
    /// <summary>
    /// A constant can be passed to the base constructor in the class header, where instance members
    /// can't be used yet.
    /// </summary>
    public const string TAB_FILE_DATA = "game_config";

    /// <summary>
    /// The result is 0 until Read has set Id, so a key taken from an unfilled entry would not be
    /// the 1 of the settings row.
    /// </summary>
    protected override int IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        /// <summary>
        /// Filled by Read: the column ending in _1 goes to index 0 and the column ending in _2 to
        /// index 1. The readonly modifier fixes only the array reference, so Read can still write
        /// the elements.
        /// </summary>
        private readonly int[] _M3CoinLevelMultiplyRatio = new int[2];
        /// <summary>
        /// The price at an index belongs to the multiplier at the same index of
        /// _M3CoinLevelMultiplyRatio, so both arrays must keep the same length and order.
        /// </summary>
        private readonly int[] _M3CoinLevelMultiplyGem = new int[2];

        public int Id { get; private set; }

        /// <summary>The weights of the special pieces that bonus time makes from normal pieces.</summary>
        public int M3ResStepLineH { get; private set; }
        /// <summary>
        /// The three weights are stored as they are read, without scaling them to a common sum: 1,
        /// 1 and 2 stay 1, 1 and 2.
        /// </summary>
        public int M3ResStepLineV { get; private set; }
        public int M3ResStepBomb { get; private set; }

        /// <summary>The coins for each special piece that is triggered in bonus time.</summary>
        public int M3LineHRewardCoin { get; private set; }
        /// <summary>
        /// Has its own column, so the H and V pieces can give different numbers of coins.
        /// </summary>
        public int M3LineVRewardCoin { get; private set; }
        public int M3BombRewardCoin { get; private set; }
        public int M3SquareEraseRewardCoin { get; private set; }
        public int M3ColorEraseRewardCoin { get; private set; }

        /// <summary>The coins for each energy bonus.</summary>
        public int AirplaneChangeCoin { get; private set; }

        /// <summary>The maximum of the energy bar. With 0, every won level would start the bonus mode.</summary>
        public int M3MaxEnergy { get; private set; }

        /// <summary>The level id whose battles start with an almost full energy bar. Every battle has the level id 0.</summary>
        public int M3EnergyOpenLevel { get; private set; }

        /// <summary>The maximum number of special pieces that matches make in bonus time.</summary>
        public int M3LimitCombineMax { get; private set; }

        /// <summary>The first coin level with coin multipliers.</summary>
        public int M3CoinLevelMultiplyStart { get; private set; }

        /// <summary>The value of a coin that is collected in a coin level.</summary>
        public int M3CoinLevelCoinValue { get; private set; }

        /// <summary>
        /// A loop below this count visits the indexes 0 and 1, which are exactly those that the
        /// getter accepts. The count follows the array length, but the getter names its indexes
        /// explicitly, so a third multiplier also needs a change there, or index 2 would still give
        /// -1. A multiplier of 0 in the table is returned as 0 and stays distinct from -1.
        /// </summary>
        public int _M3CoinLevelMultiplyRatioCount => _M3CoinLevelMultiplyRatio.Length;

        /// <summary>
        /// Equals the count of the ratios because both arrays are created with two elements. It is
        /// 2 even before Read has run, so it doesn't tell whether the prices are loaded.
        /// </summary>
        public int _M3CoinLevelMultiplyGemCount => _M3CoinLevelMultiplyGem.Length;

        /// <summary>Returns the coin multiplier of a button, or -1 when there is no such button.</summary>
        public int GetM3CoinLevelMultiplyRatioByIndex(int idx) => idx is 0 or 1 ? _M3CoinLevelMultiplyRatio[idx] : -1;

        /// <summary>Returns the price of a multiplier in gems, or -1 when there is no such button.</summary>
        public int GetM3CoinLevelMultiplyGemByIndex(int idx) => idx is 0 or 1 ? _M3CoinLevelMultiplyGem[idx] : -1;

        // Settings outside the battles, which scripts read.
        public float TipsStayTime { get; private set; }
        public int ShowAdLevel { get; private set; }
        public int ShowBannerLevel { get; private set; }
        public int InterstitialAdsBackstageCd { get; private set; }
        public int PurchaseRemoveAds { get; private set; }
        /// <summary>
        /// Read from max_energy and independent of M3MaxEnergy, the limit of the energy bar in
        /// battles. Both are integers, so the compiler doesn't notice when one is used in place of
        /// the other.
        /// </summary>
        public int MaxEnergy { get; private set; }
        public int PerEnergyRecoverCd { get; private set; }
        public int RefillEnergyPrice { get; private set; }
        public int EnterM3Energy { get; private set; }
        public int SuccessM3Energy { get; private set; }
        public int M3BuyStepNum { get; private set; }
        public int M3BuyTimeNum { get; private set; }
        public int VideoAdsRewardCoin { get; private set; }
        public int RemoveAdsGuideCd { get; private set; }
        public int VideoAdsReduceNum { get; private set; }
        /// <summary>
        /// One of the three fractional settings, with TipsStayTime and M3DropWeightRatio. They have
        /// to be read with Float, since an int can't hold a value such as 0.5.
        /// </summary>
        public float VideoAdsReduceRatio { get; private set; }
        public int ItemRecommendMin { get; private set; }
        /// <summary>
        /// Read stores this without comparing it to ItemRecommendMin, so the order of the two
        /// values depends on the table alone.
        /// </summary>
        public int ItemRecommendMax { get; private set; }
        /// <summary>
        /// Has its own column, buyenergy_price, and isn't linked to RefillEnergyPrice. A change to
        /// one price doesn't carry over to the other.
        /// </summary>
        public int BuyenergyPrice { get; private set; }
        public int M3EnergyNum { get; private set; }
        public int ItemRandomNum { get; private set; }
        public int EnterLife { get; private set; }
        public int LevelChestUnlockLv { get; private set; }
        public int FirstRateLevel { get; private set; }
        public int RateUsCd { get; private set; }
        public int RateRewardCoin { get; private set; }
        public int M3EnergyBombCapacity { get; private set; }
        public int BeginnerPackRecommendLevel { get; private set; }
        public float M3DropWeightRatio { get; private set; }
        /// <summary>
        /// The digit after M3 belongs to the rest of the name: the column is m3_4_elements_change,
        /// so this is the setting for 4 elements, not for 34. The next two properties follow the
        /// same pattern with 5 and 6.
        /// </summary>
        public int M34ElementsChange { get; private set; }
        public int M35ElementsChange { get; private set; }
        public int M36ElementsChange { get; private set; }
        public int FbGemReward { get; private set; }
        public int HideUiUnlockFurGroup { get; private set; }
        public int FbLoginGuide { get; private set; }
        public int FriendEverydayEnergyLimit { get; private set; }
        public int InitCoin { get; private set; }
        public int InitGem { get; private set; }
        public int ShareResourceVersion { get; private set; }
        public int ShareWinConstantCd { get; private set; }
        public int RecommendUpdateGuide { get; private set; }
        public int InterstitialAdsChangeRoomCd { get; private set; }
        public int AbtestVersion { get; private set; }
        public int WeeklyChRestartGem { get; private set; }
        public int WeeklyChPlayStartLevel { get; private set; }
        public int WeeklyChStartMoves { get; private set; }
        /// <summary>
        /// Differs from WeeklyChRestartGem only by the word Play, but has a column of its own, so
        /// the two prices can differ.
        /// </summary>
        public int WeeklyChPlayRestartGem { get; private set; }
        public int WeeklyChMovesRcvCd { get; private set; }
        public int WeeklyChMovesRcvNum { get; private set; }
        public int WeeklyChMovesRcvGem { get; private set; }
        public int WeeklyChStageClearNum { get; private set; }
        public int MailFurnitureExchangeCoin { get; private set; }
        public int M3DifficultyOpenLevel { get; private set; }
        /// <summary>
        /// Stays an integer as read, so a condition has to compare it with a number.
        /// </summary>
        public int WeeklyChResetIsOpen { get; private set; }
        public int RepayPackCd { get; private set; }
        public int UnpayPackCd { get; private set; }
        public int RankStartLevel { get; private set; }
        public int DailyQuestUiDisplay { get; private set; }
        /// <summary>
        /// Boosters have only a weight here, while currency and gems also have a number of their
        /// own in FestivalGiftNumCurrency and FestivalGiftNumGem.
        /// </summary>
        public int FestivalGiftWeightBooster { get; private set; }
        public int FestivalGiftWeightCurrency { get; private set; }
        public int FestivalGiftNumCurrency { get; private set; }
        public int FestivalGiftWeightGem { get; private set; }
        public int FestivalGiftNumGem { get; private set; }
        public int RateSuccessCd { get; private set; }
        public int M3AnimationSkipOpenLevel { get; private set; }
        public int StageBoosterChangeTicket { get; private set; }
        /// <summary>
        /// Read from its own column and not computed from AirplaneChangeCoin, so coins and tickets
        /// are set independently.
        /// </summary>
        public int AirplaneChangeTicket { get; private set; }

        /// <summary>
        /// Values are requested by column name, so these lines don't have to follow the order of
        /// the columns in the table. The names are plain strings that the compiler can't check
        /// against the properties, so renaming a column means changing its string here as well.
        /// </summary>
        protected override void Read()
        {
            Id = Int("id");
            M3ResStepLineH = Int("m3_res_step_line_h");
            M3ResStepLineV = Int("m3_res_step_line_v");
            M3ResStepBomb = Int("m3_res_step_bomb");
            M3LineHRewardCoin = Int("m3_line_h_reward_coin");
            M3LineVRewardCoin = Int("m3_line_v_reward_coin");
            M3BombRewardCoin = Int("m3_bomb_reward_coin");
            M3SquareEraseRewardCoin = Int("m3_square_erase_reward_coin");
            M3ColorEraseRewardCoin = Int("m3_color_erase_reward_coin");
            AirplaneChangeCoin = Int("airplane_change_coin");
            M3MaxEnergy = Int("m3_max_energy");
            M3EnergyOpenLevel = Int("m3_energy_open_level");
            M3LimitCombineMax = Int("m3_limit_combine_max");
            M3CoinLevelMultiplyStart = Int("m3_coin_level_multiply_start");
            // The columns count from 1 and the array from 0. With a ratio_1 of 2 and a gem_1 of
            // 10, index 0 gives the multiplier 2 at a price of 10 gems. Assigning a pair to
            // different indexes would offer a multiplier at the wrong price.
            _M3CoinLevelMultiplyRatio[0] = Int("m3_coin_level_multiply_ratio_1");
            _M3CoinLevelMultiplyGem[0] = Int("m3_coin_level_multiply_gem_1");
            _M3CoinLevelMultiplyRatio[1] = Int("m3_coin_level_multiply_ratio_2");
            _M3CoinLevelMultiplyGem[1] = Int("m3_coin_level_multiply_gem_2");
            M3CoinLevelCoinValue = Int("m3_coin_level_coin_value");
            TipsStayTime = Float("tips_stay_time");
            ShowAdLevel = Int("show_ad_level");
            ShowBannerLevel = Int("show_banner_level");
            InterstitialAdsBackstageCd = Int("interstitial_ads_backstage_cd");
            PurchaseRemoveAds = Int("purchase_remove_ads");
            MaxEnergy = Int("max_energy");
            PerEnergyRecoverCd = Int("per_energy_recover_cd");
            RefillEnergyPrice = Int("refill_energy_price");
            EnterM3Energy = Int("enter_m3_energy");
            SuccessM3Energy = Int("success_m3_energy");
            M3BuyStepNum = Int("m3_buy_step_num");
            M3BuyTimeNum = Int("m3_buy_time_num");
            VideoAdsRewardCoin = Int("video_ads_reward_coin");
            RemoveAdsGuideCd = Int("remove_ads_guide_cd");
            VideoAdsReduceNum = Int("video_ads_reduce_num");
            VideoAdsReduceRatio = Float("video_ads_reduce_ratio");
            ItemRecommendMin = Int("item_recommend_min");
            ItemRecommendMax = Int("item_recommend_max");
            BuyenergyPrice = Int("buyenergy_price");
            M3EnergyNum = Int("m3_energy_num");
            ItemRandomNum = Int("item_random_num");
            EnterLife = Int("enter_life");
            LevelChestUnlockLv = Int("level_chest_unlock_lv");
            FirstRateLevel = Int("first_rate_level");
            RateUsCd = Int("rate_us_cd");
            RateRewardCoin = Int("rate_reward_coin");
            M3EnergyBombCapacity = Int("m3_energy_bomb_capacity");
            BeginnerPackRecommendLevel = Int("beginner_pack_recommend_level");
            M3DropWeightRatio = Float("m3_drop_weight_ratio");
            M34ElementsChange = Int("m3_4_elements_change");
            M35ElementsChange = Int("m3_5_elements_change");
            M36ElementsChange = Int("m3_6_elements_change");
            FbGemReward = Int("fb_gem_reward");
            HideUiUnlockFurGroup = Int("hide_ui_unlock_fur_group");
            FbLoginGuide = Int("fb_login_guide");
            FriendEverydayEnergyLimit = Int("friend_everyday_energy_limit");
            InitCoin = Int("init_coin");
            InitGem = Int("init_gem");
            ShareResourceVersion = Int("share_resource_version");
            ShareWinConstantCd = Int("share_win_constant_cd ");
            RecommendUpdateGuide = Int("recommend_update_guide");
            InterstitialAdsChangeRoomCd = Int("interstitial_ads_change_room_cd");
            AbtestVersion = Int("abtest_version");
            WeeklyChRestartGem = Int("weekly_ch_restart_gem");
            WeeklyChPlayStartLevel = Int("weekly_ch_play_start_level");
            WeeklyChStartMoves = Int("weekly_ch_start_moves");
            WeeklyChPlayRestartGem = Int("weekly_ch_play_restart_gem");
            WeeklyChMovesRcvCd = Int("weekly_ch_moves_rcv_cd");
            WeeklyChMovesRcvNum = Int("weekly_ch_moves_rcv_num");
            WeeklyChMovesRcvGem = Int("weekly_ch_moves_rcv_gem");
            WeeklyChStageClearNum = Int("weekly_ch_stage_clear_num");
            MailFurnitureExchangeCoin = Int("mail_furniture_exchange_coin");
            M3DifficultyOpenLevel = Int("m3_difficulty_open_level");
            WeeklyChResetIsOpen = Int("weekly_ch_reset_is_open");
            RepayPackCd = Int("repay_pack_cd");
            UnpayPackCd = Int("unpay_pack_cd");
            RankStartLevel = Int("rank_start_level");
            DailyQuestUiDisplay = Int("daily_quest_ui_display");
            FestivalGiftWeightBooster = Int("festival_gift_weight_booster");
            FestivalGiftWeightCurrency = Int("festival_gift_weight_currency");
            FestivalGiftNumCurrency = Int("festival_gift_num_currency");
            FestivalGiftWeightGem = Int("festival_gift_weight_gem");
            FestivalGiftNumGem = Int("festival_gift_num_gem");
            RateSuccessCd = Int("rate_success_cd");
            M3AnimationSkipOpenLevel = Int("m3_animation_skip_open_level");
            StageBoosterChangeTicket = Int("stage_booster_change_ticket");
            AirplaneChangeTicket = Int("airplane_change_ticket");
        }
    }
}
