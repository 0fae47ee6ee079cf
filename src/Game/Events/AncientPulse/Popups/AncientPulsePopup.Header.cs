/*
 * Fills in what surrounds the slots and answers taps on it. InitMain wires the buttons once and
 * records the resting positions and scales from which the zooms are worked out. The refresh
 * methods read the Manager and the minigame, while the click handlers show their answers through
 * bubblePresenter, with anchor and side chosen by the current view. OnClickInfo does more: it
 * stops a running swing and takes it up again when the help closes.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// What stands around the slots: countdowns, the season's prize, the count of balls, and what they say when tapped.
public sealed partial class AncientPulsePopup
{
    [Bound] internal TimerHolder zoomOutTimer = null!, zoomInTimer = null!;
    [Bound] internal Label descriptionText = null!, zoomOutTokenCountText = null!, zoomInTokenCountText = null!;
    [Bound] internal CustomButton btnGrandPrizePreview = null!, btnSeasonFrame = null!, btnChest = null!;
    [Bound] internal CustomButton btnZoomOutTokenCount = null!, btnZoomInTokenCount = null!;
    [Bound] internal ProfileCard seasonFrameProfile = null!;
    [Bound] internal NameDecoView seasonNameView = null!;

    Transform TokenCountAnchor => (State == ViewState.ZoomIn ? btnZoomInTokenCount : btnZoomOutTokenCount).transform;

    /// <param name="allowFree">In a bonus round it says so instead.</param>
    public void RefreshTokenCount(bool allowFree)
    {
        // In an entered slot the minigame's DisplayTokenCount goes before the stored count;
        // without a minigame, or outside a slot, the stored one is used. Both labels are written,
        // so the hidden view isn't out of date when it appears.
        var count = minigame is not null && State == ViewState.ZoomIn ? minigame.DisplayTokenCount : Manager.UserData.TokenCount;
        var text = allowFree && IsBonusPending ? LocalizationHelper.GetString("FREE") : $"{count}";
        RtlTextHelper.SetText(zoomOutTokenCountText, text);
        RtlTextHelper.SetText(zoomInTokenCountText, text);
    }

    void InitMain()
    {
        // A second run would register the handlers again and could record a zoomed pose as the
        // resting one.
        if (mainInitialized)
            return;
        mainInitialized = true;
        btnClose.OnClick(OnClickClose);
        btnInfo.OnClick(OnClickInfo);
        btnZoomOutTokenCount.OnClick(OnClickTokenCount);
        btnZoomInTokenCount.OnClick(OnClickTokenCount);
        btnGrandPrizePreview.OnClick(OnClickGrandPrizePreview);
        btnSeasonFrame.OnClick(OnClickSeasonFrame);
        btnChest.OnClick(OnClickChest);

        zoomOutTopHome = zoomOutTopRoot.LocalPosition;
        zoomOutBottomHome = zoomOutBottomRoot.LocalPosition;
        foreach (var (index, item) in slotItems.Index())
            item.Bind(index, OnSlotEnter, OnSlotInvite, OnSlotClaim, OnSlotProgress);
        // Both arrays are indexed by slot and must be filled before a zoom, which moves and scales
        // ZoomRoot itself.
        slotOriginalPositions = [.. slotItems.Select(static item => item.ZoomRoot.LocalPosition)];
        slotOriginalScales = [.. slotItems.Select(static item => item.ZoomRoot.LocalScale)];

        descriptionText.Write("Collect all 4 Runes to win the Ancient Treasure!");
    }

    /// <summary>The player as he will look with the season's prize.</summary>
    void RefreshSeasonFrame()
    {
        var reward = Manager.SeasonFrameReward;
        // Done before the null check, so the name view is updated even when there is no reward.
        // The profile card then keeps what it showed.
        RefreshSeasonName(ProfileManager.GetNameDecoByItemId(reward?.ItemId));
        if (reward is null)
            return;
        var profile = ProfileManager.Instance;
        // A name style doesn't change the frame, so the player's own is kept; any other reward is
        // shown as the frame it gives.
        var frame = reward.IsProfileNameDeco ? profile.MyFrameIdx : (int)ProfileManager.GetFrameTypeByItemId(reward.ItemId);
        seasonFrameProfile.SetData(profile.MyAvaterIdx, frame);
    }

    void RefreshSeasonName(ProfileManager.NameDecoType nameDeco)
    {
        seasonNameView.gameObject.SetActive(nameDeco != 0);
        if (nameDeco != 0)
            seasonNameView.SetData(ProfileManager.Instance.GetOrCreateName(), nameDeco);
        else
            seasonNameView.Clear();
    }

    void ShowSeasonFinishedTooltip()
    {
        // Shown only in the outer view of a session at the season's end, and not over another
        // show.
        if (!isOpen || isBusy || !isSeasonEndSession || State != ViewState.ZoomOut)
            return;
        bubblePresenter.ShowText(SeasonFinishedMessage, zoomOutTimer.transform,
            tail: TextBubble.TailDirection.Down, placement: SeasonFinishedTimerBubble, side: TextBubble.Side.Middle);
    }

    /// <summary>A swing waits while the help is open.</summary>
    void OnClickInfo()
    {
        bubblePresenter.HideAll();
        // Held in a local because ActiveGauge may name another gauge by the time the help closes.
        var gauge = ActiveGauge;
        var wasSwinging = gauge.IsSwinging;
        // The phase is read before EndSwing, so that the swing can go on from where it stood.
        var phase = gauge.Phase;
        gauge.EndSwing();
        Scene.ShowPopup(nameof(AncientPulseTutorialPopup), null, _ =>
        {
            // Only a swing stopped here is resumed, and only while the popup, the gauge and the
            // moving shot are still there. A gauge that stood still when the help opened stays
            // still.
            if (wasSwinging && isOpen && gauge != null && minigame is { IsMoving: true })
                gauge.StartSwing(phase);
        });
    }

    void OnClickTokenCount() => ShowTokenCountBubble("Clear levels to collect energy balls!");

    /// <summary>
    /// The side is fixed only in the outer view; in a slot null leaves it open.
    /// </summary>
    void ShowTokenCountBubble(string message) => bubblePresenter.ShowText(
        message, TokenCountAnchor, placement: TokenCountBubble, side: State == ViewState.ZoomOut ? TextBubble.Side.Middle : null);

    void OnClickSeasonFrame()
    {
        // With no reward at all the pattern fails too, and the text about the frame is used.
        var message = Manager.SeasonFrameReward is { IsProfileNameDeco: true }
            ? "You can get this Ancient Pulse style\nby completing the event!"
            : "You can get this Ancient Pulse frame\nby completing the event!";
        bubblePresenter.ShowText(message, btnSeasonFrame.transform, tail: TextBubble.TailDirection.Up, placement: SeasonFrameBubble,
            maxWidth: SeasonFrameBubbleMaxWidth, fontSizeMax: SeasonFrameBubbleFontSizeMax);
    }

    void OnClickChest() => ShowGrandPrize(btnChest, VerticalPosition.Auto, ChestBubble);

    void OnClickGrandPrizePreview() => ShowGrandPrize(btnGrandPrizePreview, VerticalPosition.Below, TopRewardBubble);

    void ShowGrandPrize(Component at, VerticalPosition vertical, BubblePlacement placement)
    {
        var frame = Manager.SeasonFrameReward;
        bubblePresenter.ShowRewards(GetGrandPrizePreviewWithFrame(frame), at.transform, frame?.ItemId, vertical, placement);
    }
}
