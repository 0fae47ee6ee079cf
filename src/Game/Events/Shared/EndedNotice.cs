namespace Orbolo;

/// <summary>Tells who wants to join that the round is over: his page stood open past its end, or he came too late.</summary>
static class EndedNotice
{
    internal static void Show(EventLook look) => Show(LocalizationHelper.GetString(look.Title));

    /// <param name="name">Of the event, in the player's language.</param>
    internal static void Show(string? name) => ToastPopup2.Instance.Live()?.Show(
        LocalizedStringFormatter.Format("{0} is ended. Please look forward to next event!", name), needLocalize: false);

    /// <summary>For the countdown of an invitation: when it ends before the player's eyes, the popup closes and says so.</summary>
    internal static TimerHolder EndsInvitation(this TimerHolder timer)
    {
        timer.Add<InvitationEnd>();
        return timer;
    }
}

/// <inheritdoc cref="EndedNotice.EndsInvitation"/>
sealed class InvitationEnd : Component
{
    protected override void OnCreate()
    {
        Get<TimerHolder>()!.onTimerEnd.Add(Leave);
        Get<VantrelTimer>().Live()?.OnTimerFinished += Leave;
    }

    void Leave() => LeaveAsync().Forget();

    /// <summary>
    /// A request that is on its way comes first, and a day of an event may be followed by the next at once. Below the event's level it is a
    /// preview, and stays.
    /// </summary>
    [SkipExecTimeCheck]
    async Task LeaveAsync()
    {
        var popup = GetInParents<BasePopupHandler>()!;
        await Wait.Until(popup.CanEscape, Alive);
        if (popup.GetInChildren<LockedStart>() != null || Get<TimerHolder>()!.TimerKey is { } key && LocalTimerManager.IsRunning(key))
            return;
        if (popup is MergeStartPopup && MergeManager.Instance.NeedsLastChance)
        {
            popup.OnClickClose(); // what is left can still be used, on the board that opens next
            return;
        }
        PopupUtility.Close(popup, null);
        EndedNotice.Show(popup.GetInChildren<TitleHolder>()!.titleText.Text);
    }
}
