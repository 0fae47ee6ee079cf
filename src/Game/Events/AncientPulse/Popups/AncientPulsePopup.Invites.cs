/*
 * Opens the invite popup for an empty slot and acts on its result. A slot number of 0 or more
 * plays the summon under an input lock and then moves the tutorial on; any other result only
 * redraws. If the season timer has stopped, the tutorial is cancelled, on the tap as well as on
 * closing.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// An empty slot gets its partner.
public sealed partial class AncientPulsePopup
{
    bool isInviteVisitedThisEntry;

    static void RefreshInviteRedDots(bool visible) => BadgeWrapper.SetDot(InviteBadgePath, visible);

    void OnSlotInvite(int slotIndex)
    {
        if (isBusy)
            return;
        if (!Manager.IsTimerRunning)
        {
            RefuseForSeasonEnd();
            return;
        }
        bubblePresenter.HideAll();
        isInviteVisitedThisEntry = true;
        RefreshInviteRedDots(false);
        NotifyTutorialStep(TutorialTrigger.InviteOpened);
        Scene.ShowPopup(nameof(AncientPulseInvitePopup), slotIndex, OnInvitePopupClosed);
    }

    /// <param name="result">The slot that got a partner, if one did.</param>
    void OnInvitePopupClosed(object? result)
    {
        // The callback can come after this popup was destroyed, and a destroyed object compares
        // equal to null.
        if (this == null)
            return;
        if (result is int slotIndex and >= 0)
        {
            PlaySummonAsync(slotIndex).Forget();
            return;
        }
        RedrawAll();
        RefreshInviteRedDots(false);
        // Closing without a partner sends a tutorial that waits at AcceptStep back to InviteStep,
        // so the invite can be opened again.
        if (!Manager.IsTimerRunning)
            CancelTutorialForSeasonEnd();
        else if (tutorialStep == AcceptStep)
            GoToStep(InviteStep);
    }

    async Task PlaySummonAsync(int slotIndex)
    {
        using (LockInput())
        {
            RedrawAll();
            RefreshInviteRedDots(false);
            if (slotItems.ElementAtOrDefault(slotIndex).Live() is { } item)
                await item.PlaySummonAsync();
        }
        NotifyTutorialStep(TutorialTrigger.PartnerMatched);
    }

    void RefuseForSeasonEnd()
    {
        CancelTutorialForSeasonEnd();
        AncientPulseLook.ToastFinished();
    }
}
