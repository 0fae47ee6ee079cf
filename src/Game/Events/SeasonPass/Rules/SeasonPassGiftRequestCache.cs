/*
 * Keeps a gift request in Preferences until it is confirmed, and sends it again when the
 * connection returns. SendGiftRequestAndNotifyAsync marks the request before it sends, and
 * OnSendGiftRequested clears it on success. After a reconnect ResendWhenReadyAsync waits for the
 * team, and TryResendAsync sends what TryGetPending still accepts. RegisterListeners has to run
 * first, or neither the clearing on success nor the resend after a reconnect takes place.
 */
namespace Orbolo;

/// <summary>Who buys the pass gives his team a gift. The request is kept until the server has confirmed it.</summary>
public static class SeasonPassGiftRequestCache
{
    public const string PendingKey = "SEASON_PASS_PENDING_GIFT_REQUEST";

    const string SubType = "premium";
    const float ReadySeconds = 30;

    static bool listenerRegistered, resending;

    public static void RegisterListeners()
    {
        if (listenerRegistered)
            return;
        listenerRegistered = true;
        TeamDBController.OnConnectionChanged.AddListener(OnConnectionChanged);
        TeamDBController.OnSendGiftRequestedAction.AddListener(OnSendGiftRequested);
    }

    /// <summary>
    /// There is one slot, so a new request replaces the old one. Without an event or a user nothing
    /// is written and an older entry stays.
    /// </summary>
    public static void Mark(string? eventId)
    {
        if (string.IsNullOrEmpty(eventId) || string.IsNullOrEmpty(TrovaneHelper.UserId))
            return;
        Preferences.SetText(PendingKey, $"{TrovaneHelper.UserId}|{eventId}");
        Preferences.Save();
    }

    public static void Clear()
    {
        Preferences.Delete(PendingKey);
        Preferences.Save();
    }

    /// <summary>A request of another account or season is dropped.</summary>
    public static bool TryGetPending(out string? eventId)
    {
        eventId = null;
        if (Preferences.GetText(PendingKey) is not { Length: > 0 } pending)
            return false;
        // The limit of 2 leaves any further | inside the event part.
        if (pending.Split('|', 2) is [{ Length: > 0 } user, var stored])
        {
            // With no user id the owner can't be checked, so the entry is kept for later and not
            // cleared.
            if (string.IsNullOrEmpty(TrovaneHelper.UserId))
                return false;
            if (user == TrovaneHelper.UserId && stored == SeasonPassManager.GetSeasonEventId())
                eventId = stored;
            else if (user == TrovaneHelper.UserId)
                ZelqLogger.Log("SeasonPassGiftRequestCache :: 시즌이 지나 폐기 : " + stored);
        }
        if (eventId is null)
            Clear();
        return eventId is not null;
    }

    [SkipExecTimeCheck]
    public static async Task SendGiftRequestAndNotifyAsync()
    {
        var eventId = SeasonPassManager.GetSeasonEventId();
        Mark(eventId);
        // None ends the call without clearing, which is left to the success event. UserNotJoinTeam
        // drops the entry, as there is no team to give to; other errors keep it for a resend.
        var result = (await TeamDBController.Instance.SendGiftRequestAsync(eventId, SubType)).error;
        if (result == DBErrorCode.None)
            return;
        if (result == DBErrorCode.UserNotJoinTeam)
            Clear();
        ZelqLogger.Log($"BuyPremiumPassPopup :: SendGiftRequest failed : {result}");
        ServerUnavailableNotice.TryShowEntryBlocked();
    }

    [SkipExecTimeCheck]
    public static async Task TryResendAsync()
    {
        // TryGetPending comes before the server checks, so an outdated request is dropped even
        // while the server can't be reached.
        if (resending || !TryGetPending(out var eventId) || !TeamDBController.Instance.IsTeamDBValid || TrovaneHelper.IsServiceUnavailable)
            return;
        resending = true;
        try
        {
            ZelqLogger.Log("SeasonPassGiftRequestCache :: 재전송 : " + eventId);
            await TeamDBController.Instance.SendGiftRequestAsync(eventId!, SubType);
        }
        finally
        {
            // Stands in finally because a send that throws would otherwise leave the flag set and
            // block later resends.
            resending = false;
        }
    }

    static void OnConnectionChanged(bool isConnected)
    {
        if (isConnected && Preferences.Has(PendingKey))
            ResendWhenReadyAsync().Forget();
    }

    /// <summary>After a start the connection is there before the player's team and its chat are.</summary>
    [SkipExecTimeCheck]
    static async Task ResendWhenReadyAsync()
    {
        var team = TeamDBController.Instance;
        // Unscaled time lets the 30 seconds run on while the game's time is stopped. When they are
        // up, TryResendAsync is called all the same and checks the server itself.
        var latest = Time.Unscaled + ReadySeconds;
        await Wait.Until(() => (team.IsTeamDBValid && team.IsSocketConnected && team.HasTeam()) || Time.Unscaled > latest);
        await TryResendAsync();
    }

    static void OnSendGiftRequested(bool success, string message)
    {
        if (success)
            Clear();
        else
            ZelqLogger.Log("SeasonPassGiftRequestCache :: sendGift 실패 응답 — 보관 유지 : " + message);
    }
}
