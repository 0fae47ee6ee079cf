/*
 * Builds the parameters that RewardChestNewPopup takes in three cases: one step's runes, the grand
 * prize, and the payout of an ended season. Each builder joins rewards, a title and, where needed,
 * a chest look with claim callbacks, so building a step or the grand prize pays nothing; the popup
 * runs the callbacks later. For the grand prize, AncientPulseGrandPrize.Owed reads once what is
 * due, and the callbacks keep that snapshot.
 */
using static Orbolo.RewardChestNewPopup;

namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>How the event's rewards look in the shared chest popup. Nothing is granted before the player claims.</summary>
public static class AncientPulseRewardParams
{
    public const string TitleBannerName = "AncientPulseRewardTitle", BannerTitleKey = "Ancient Pulse";

    /// <summary>When the lid of the treasure is open.</summary>
    public const float OpenOnlyLidOpenSeconds = TreasureChest.OpenOnlyLidSeconds;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    /// <param name="claimReward">Null for a preview.</param>
    public static Param BuildStep(int slotIndex, IReadOnlyList<RewardInfo> rewards, Action? claimReward)
    {
        var lines = $"{LocalizationHelper.GetString("Congratulations!")}\n{LocalizationHelper.GetString("You got a Rune!")}";
        var title = TitleSpec.WithBannerIcon(
            TitleBannerName, GetSlotRuneSprite(slotIndex), sub: new(lines, isLocalized: true), configureBanner: LocalizeBanner);
        var look = new ChestLook
        {
            templateName = nameof(TreasureChest),
            capOpen = StepChestCapOpen,
            capClose = StepChestCapClose,
            body = StepChestBody,
            openStartSound = Sound.RewardChestOpenStart,
            openEndSound = Sound.RewardChestOpenEnd,
        };
        // Without claimReward the param carries no claim options at all, so a preview has no
        // callback that could pay.
        return new(rewards, title, chestLook: look, claim: claimReward is null ? null : new() { payOnClaim = claimReward });
    }

    /// <summary>The treasure with the season's frame, or the frame alone when only that is owed.</summary>
    public static Param BuildGrand(ChestHandoff? handoff)
    {
        // Pay and the frame callback both capture this record, so what the popup shows and what it
        // pays follow the same decision even if the manager's state changes while it is open.
        var prize = AncientPulseGrandPrize.Owed();
        var rewards = CollectionRewardGate.Resolve(prize.Shown);
        var title = TitleSpec.WithBanner(
            TitleBannerName, new("You've collected all the Runes!"), new("The Ancient Treasure is yours!"),
            configureBanner: LocalizeBanner);
        // The clip state depends on the number of rewards after CollectionRewardGate has resolved
        // them, so they must be resolved before the look is built.
        var look = new ChestLook
        {
            templateName = TreasureChest.FrontTemplateName,
            capOpen = GrandChestCapOpen,
            capClose = GrandChestCapClose,
            body = GrandChestBody,
            clipState = AncientPulseChestPresenter.ResolveStateName(rewards.Count),
            clipStartSeconds = GrandChestOpenStartSeconds,
            openSeconds = OpenOnlyLidOpenSeconds,
            lidSound = Sound.ChestLidOpen,
            openStartSound = Sound.RewardChestOpenStart,
            openEndSound = Sound.RewardChestOpenEnd,
        };
        // Payment is split in two. Pay runs on the claim, while an existing frame is granted
        // through the ClaimFrame callback handed to its presentation.
        var claim = new ClaimOptions
        {
            payOnClaim = Pay,
            hideTitleTextOnClaim = true,
            claimFrameAsync = prize.HasFrame ? context => PresentFrame(context, GrandFrameCenterScale, ClaimFrame) : null,
        };
        return new(rewards, title, chestLook: look, handoff: handoff, claim: claim, onDrawerDrawn: AvatarInFrame(prize.Frame));

        void Pay()
        {
            // In the frame-only case the grand prize is claimed already, so only the frame part
            // may run.
            if (!prize.IsFrameOnlyRecovery)
                Manager.ClaimGrandPrize();
            // With no frame there is no presentation to run ClaimFrame, so it is called here.
            if (!prize.HasFrame)
                ClaimFrame();
        }
    }

    /// <summary>What an ended season has paid already.</summary>
    /// <param name="onFrameEquipped">Called when the frame's show has run to its end.</param>
    public static Param BuildUnclaimed(AncientPulseUnclaimedPopup.Param payout, Action onFrameEquipped)
    {
        var title = TitleSpec.WithBanner(TitleBannerName, new(AncientPulseUnclaimedPopup.DescKey), configureBanner: LocalizeBanner);
        // The rewards were paid before the popup, so there is no payOnClaim and the frame's grant
        // is null. The callback runs only after the awaited show completes; if that throws, the
        // caller isn't told that the frame is on.
        var claim = payout.GrantedFrame is null ? null : new ClaimOptions
        {
            claimFrameAsync = async context =>
            {
                await PresentFrame(context, UnclaimedFrameCenterScale, grant: null);
                onFrameEquipped();
            },
        };
        return new(payout.Rewards, title, Body.None, claim: claim, onDrawerDrawn: AvatarInFrame(payout.GrantedFrame));
    }

    public static void LocalizeBanner(GameObject banner) => banner.Get<RewardTitle>().Live()?.Init(BannerTitleKey, useDescText: false);

    internal static void ClaimFrame() => Manager.ClaimSeasonFrame();

    [NonTryCatchable]
    static Task PresentFrame(FrameClaimContext context, float scale, Action? grant) => AncientPulseFrameClaimPresentation.PlayAsync(
        context.drawer, context.reward, context.profileBanner, context.canvas, context.centerPosition, scale, null, grant, context.token);

    /// <summary>
    /// The season's frame is captured here, so the cell's own reward is ignored.
    /// </summary>
    static Action<RewardDrawer, RewardInfo>? AvatarInFrame(RewardInfo? frame) =>
        frame is null ? null : (cell, _) => AncientPulseFrameClaimPresentation.ShowMyAvatarInFrame(cell, frame);
}

/// <summary>What the treasure still holds for the player.</summary>
/// <param name="IsFrameOnlyRecovery">He has had all but the frame.</param>
sealed record AncientPulseGrandPrize(RewardInfo? Frame, bool IsFrameOnlyRecovery)
{
    public bool HasFrame => Frame is not null;

    /// <summary>
    /// The preview comes first and the frame last. Two preview rewards and a frame give three
    /// entries; frame-only recovery gives just the frame.
    /// </summary>
    public List<RewardInfo> Shown => [.. IsFrameOnlyRecovery ? [] : GetGrandPrizePreview(), .. Frame is null ? [] : new[] { Frame }];

    /// <summary>
    /// Recovery needs both a frame and a claimed grand prize. Without a frame it is false, whatever
    /// the claimed flag says.
    /// </summary>
    public static AncientPulseGrandPrize Owed()
    {
        var manager = AncientPulseManager.Instance;
        var frame = manager.SeasonFrameReward;
        return new(frame, frame is not null && manager.UserData.isGrandPrizeClaimed);
    }
}
