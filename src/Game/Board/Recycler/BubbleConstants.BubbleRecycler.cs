/*
 * Gathers the fixed figures, asset names, log names and storage keys of the bubble recycler in one
 * place. BubbleRecyclerState and BubbleRecyclerNewMode import them statically and use the charge
 * figures without a prefix, so a change to those reaches both the counting of the charge and its
 * conversion from percent.
 */
namespace Orbolo;

partial class BubbleConstants
{
    /// <summary>Figures and names of the bubble recycler.</summary>
    public static class BubbleRecycler
    {
        /// <summary>
        /// Being constant, it can't be changed while the game runs, unlike the static fields of the
        /// outer class.
        /// </summary>
        public const int DefaultUnlockLevel = 341;
        public const string LiveOpsEventId = "bubble_ufo";

        /// <summary>
        /// Slots in the machine. It must agree with the two figures below and with the number of
        /// sounds in SfxCharge.
        /// </summary>
        public const int MaxCharge = 3;
        /// <summary>
        /// Charge divides by this and drops the rest, so 2250 units count as 2 full slots.
        /// </summary>
        public const int ChargeUnitsPerSlot = 1000;
        /// <summary>
        /// Must stay MaxCharge times ChargeUnitsPerSlot, here 3 * 1000; it is written out and
        /// doesn't follow them. The state clamps to it and holds a lightning once it is reached. At
        /// 25 percent a bubble adds 750 units, so the fourth one fills the machine.
        /// </summary>
        public const int MaxChargeUnits = 3000;

        /// <summary>Columns on each side of the one that the lightning strikes.</summary>
        public const int MiniLightningHalfWidth = 2;
        public const int MiniLightningClearBonusUnits = 3;

        public const string MiniLightningSpriteName = "bbl_minilightning";
        public const string MiniLightningBurstEffect = "MiniLightningBurst";
        public const string MiniLightningGuideEffect = "GuideAreaShockMini";
        public const string MiniLightningShooterEffect = "ReadyShockMini";
        public const string MiniLightningTailEffect = "TailLightningMini";
        public const string MiniLightningGuidelineSpriteName = "obj_guideline_lightning_mini";

        public const string LogEventName = "Recycler_Item";
        public const string LogInsert = "ufoinsert";
        public const string LogGet = "ufoget";
        public const string LogFire = "minilightning";

        /// <summary>
        /// Joined directly to the names below, so the slash at the end is needed: SfxSuck becomes
        /// "BubbleRecycler/ufo_suck". Names without this prefix, such as SfxAppear, SfxEquip and
        /// SfxCancel, don't point into the folder.
        /// </summary>
        public const string SoundFolder = "BubbleRecycler/";
        public const string SfxAppear = "bonusbubble_appear";
        public const string SfxBeamOn = SoundFolder + "ufo_beam_on";
        public const string SfxSuck = SoundFolder + "ufo_suck";
        /// <summary>
        /// SfxCharge lists these three in the order of the slots, so index 0 belongs to the first.
        /// </summary>
        public const string SfxCharge1 = SoundFolder + "ufo_charge_1";
        public const string SfxCharge2 = SoundFolder + "ufo_charge_2";
        public const string SfxCharge3 = SoundFolder + "ufo_charge_3";
        public const string SfxPowerOn = SoundFolder + "ufo_power_on";
        public const string SfxMiniLightningAppear = SoundFolder + "minilightning_appear";
        public const string SfxDenied = SoundFolder + "ufo_denied";
        public const string SfxMiniLightningBurst = SoundFolder + "minilightning_burst";
        public const string SfxEquip = "item_lightning";
        public const string SfxCancel = "common_button";

        /// <summary>For each slot that fills.</summary>
        public static readonly string[] SfxCharge = [SfxCharge1, SfxCharge2, SfxCharge3];

        // What the player has seen of it.
        public const string LegacyUserKey = "BubbleRecycler_LegacyUser";
        /// <summary>
        /// Changing the text of a key would lose touch with what was stored under the old one.
        /// </summary>
        public const string GuideNewSeenKey = "BubbleRecycler_GuideNewSeen";
        public const string GuideBadgePath = "BubbleRecyclerGuide";
        public const string GuideBadgeSeenKey = "BubbleRecycler_GuideBadgeSeen";
        public const string GuideUfoNameKey = "Rizuzi UFO";
        public const string UpdateGuideShownKey = "BubbleRecycler_UpdateGuideShown";
        public const string StoredTutorialShownKey = "BubbleRecycler_StoredTutorialShown";
        public const string UnlockLevelSeenKey = "BubbleRecycler_UnlockLevelSeen";
        public const string UpdateGuidePictureName = "BubbleRecyclerUpdateTutorial";

        /// <summary>Bubbles that come as a gift with the guide.</summary>
        public const int UpdateGiftCount = 2;
        public const string GiftAppearEffect = "ShineEffect";
    }
}
