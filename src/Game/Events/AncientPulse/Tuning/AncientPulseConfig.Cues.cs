/*
 * Names the sound clips and haptic strengths of the event's cues, with one constant for each
 * moment. Being constants, they are compiled into the code that uses them, so an assembly built
 * separately keeps the old value until it is rebuilt.
 */
namespace Orbolo.AncientPulse;

// What is heard and felt.
public static partial class AncientPulseConfig
{
    public static class Sound
    {
        public const string Bgm = "Ancient_Pulse_BGM";
        public const string ZoomIn = "collection_move";
        public const string ShooterPress = "common_button";
        public const string GaugeStart = "ancientpulse/timing_gauge";
        public const string GaugeSwingLoop = "ancientpulse/minigame_cursor";
        public const string EnergyCharge = "ancientpulse/energy_charge";
        public const string GainedEP = "ancientpulse/energy_point";
        public const string ContributionCountUp = "ancientpulse/score_countup";
        /// <summary>
        /// The same clip as GainedEP and RuneLand. Another text here changes this moment alone,
        /// whereas replacing the clip itself changes all three.
        /// </summary>
        public const string StepRewardClaim = "ancientpulse/energy_point";
        public const string StepRewardArrive = "bonusbubble_add";
        public const string MegaBonus = "ancientpulse/mega_bonus";
        public const string MegaBonusAbsorb = "MysteryHat_fly";
        public const string GaugeSwapToBonus = "ancientpulse/megabonus_change";
        public const string GaugeSwapToNormal = "ancientpulse/megabonus_deactivated";
        public const string GuardianShine = "ancientpulse/guardian_shine";
        public const string RuneFly = "ancientpulse/star_collect";
        public const string RuneLand = "ancientpulse/energy_point";
        public const string RuneGlow = "ancientpulse/star_collect";
        public const string RuneResonance = "ancientpulse/rune_complete";
        public const string RewardChestOpenStart = "MysteryHat_fly";
        public const string RewardChestOpenEnd = "ancientpulse/rune_complete";
        /// <summary>
        /// Shares its clip with RuneResonance and RewardChestOpenEnd, just as RuneFly does with
        /// RuneGlow, and MegaBonusAbsorb with RewardChestOpenStart.
        /// </summary>
        public const string RewardChestLight = "ancientpulse/rune_complete";
        public const string ChestLidOpen = "clear_gift";
        public const string FrameFly = "token_fly";
        public const string FrameArrive = "complete";
    }

    public static class Haptic
    {
        /// <summary>
        /// The haptics here are all Medium, but each moment has its own constant, so one can be
        /// made stronger without touching the others.
        /// </summary>
        public const HapticType GuardianSummon = HapticType.Medium;
        public const HapticType EnergyShot = HapticType.Medium;
        public const HapticType ContributionGain = HapticType.Medium;
        public const HapticType MegaBonusArrive = HapticType.Medium;
        public const HapticType GaugeSwapToNormal = HapticType.Medium;
    }
}
