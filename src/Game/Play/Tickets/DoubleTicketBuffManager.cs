/*
 * Runs the double-reward buff through one level and decides when tickets are offered unasked.
 * OnLevelEnter arms the buff if there is a ticket and the level counts, OnFirstShoot takes the
 * ticket, and OnClearStage or OnFailOrExit disarms it and logs the outcome. The armed flag is
 * stored in preferences, while HasDeductedToken lives in memory and is set again through
 * ApplyRestored. When the last ticket is used up, the manager tells DoubleTicketPopupPolicy, whose
 * stored flags and daily count decide whether an offer is due.
 */
namespace Orbolo.DoubleTicket;

/// <summary>With a ticket in the wallet, a level that counts gives twice as much to all events. Its first shot spends the ticket.</summary>
public class DoubleTicketBuffManager : BaseEventManager
{
    public const string ItemId = "doubleTicket";
    const string IsBuffActiveKey = "DOUBLE_TICKET_BUFF_ACTIVE";

    string _levelPath = "";

    public static DoubleTicketBuffManager Instance { get; } = new();

    public override int UnlockLevel => 0;
    public int TicketCount => Wallet.GetItemCount(ItemId);
    public bool HasTicket => TicketCount > 0;
    public bool HasDeductedToken { get; private set; }

    public bool IsBuffActive
    {
        get => PlayerPrefsHelper.GetBool(IsBuffActiveKey);
        set
        {
            // An unchanged value skips the write and the save to storage.
            if (value == IsBuffActive)
                return;
            PlayerPrefsHelper.SetBool(IsBuffActiveKey, value);
            Preferences.Save();
        }
    }

    /// <summary>
    /// Clears a flag left in storage by an earlier run; a resumed level has to set its state
    /// afterwards through ApplyRestored.
    /// </summary>
    public override ZelqResult Initialize() => ApplyRestored(active: false, deducted: false);

    public ZelqResult OnLevelEnter(string path, int levelNumber, GameMode gameMode)
    {
        _levelPath = path;
        // Forgets the spending of the level before; otherwise OnFirstShoot would take no ticket
        // for this one.
        HasDeductedToken = false;
        IsBuffActive = HasTicket && Common.IsUnclearedOrLeague(levelNumber, gameMode);
        if (IsBuffActive)
            SendCustomLog("buff_activated", before: TicketCount);
        return ZelqResult.Success;
    }

    public ZelqResult ApplyRestored(bool active, bool deducted)
    {
        IsBuffActive = active;
        HasDeductedToken = deducted;
        return ZelqResult.Success;
    }

    public override void OnFirstShoot(bool isHighestLevel)
    {
        // HasDeductedToken makes repeated calls harmless: one level costs at most one ticket, also
        // after a restore that passes deducted as true.
        if (!IsBuffActive || HasDeductedToken)
            return;
        PlaySessionRestoreManager.Spend(ItemId);
        TillowLogger.InventoryLog(TillowStatus.USE, "playscene", ItemId, 1);
        HasDeductedToken = true;
    }

    /// <param name="rewardFinal">The level's multiplier, doubled already.</param>
    public ZelqResult OnClearStage(int rewardFinal)
    {
        DoubleTicketPopupPolicy.OnLevelCleared();
        return Disarm(result: 1, rewardFinal);
    }

    /// <summary>A spent ticket stays spent.</summary>
    public ZelqResult OnFailOrExit() => Disarm(result: 0, rewardFinal: 0);

    ZelqResult Disarm(int result, int rewardFinal)
    {
        // A second call for the same level ends here, so an outcome is logged once.
        if (!IsBuffActive)
            return ZelqResult.Success;
        IsBuffActive = false;
        // Leaving before the first shot logs nothing, because no ticket was spent. The flag is
        // read before it is cleared below.
        if (HasDeductedToken)
            LogResult(result, rewardFinal);
        HasDeductedToken = false;
        return ZelqResult.Success;
    }

    void LogResult(int result, int rewardFinal)
    {
        SendCustomLog("buff_token_consumed", result: result, after: TicketCount, rewardFinal: rewardFinal);
        if (HasTicket)
            return;
        SendCustomLog("buff_exhausted");
        DoubleTicketPopupPolicy.OnTicketExhausted();
    }

    /// <summary>
    /// The undoubled reward is worked out from the doubled one: a rewardFinal of 6 is logged as 3
    /// and 6.
    /// </summary>
    void SendCustomLog(string eventName, int before = 0, int result = 0, int after = 0, int rewardFinal = 0) =>
        LogHelper.AnalyticsLog(eventName, _levelPath, before, result, after, rewardFinal / 2, rewardFinal);
}

/// <summary>When tickets are offered unasked: the first time they run out, and once a week on a day of many clears.</summary>
public static class DoubleTicketPopupPolicy
{
    public const int UnlockLevel = 25;
    const int ClearCountForForceShow = 10;

    const string
        ExhaustDetectedKey = "DOUBLE_TICKET_EXHAUST_DETECTED",
        ExhaustPendingKey = "DOUBLE_TICKET_EXHAUST_PENDING",
        ClearCountTodayKey = "DOUBLE_TICKET_CLEAR_COUNT_TODAY",
        ForceShownTimeKey = "DOUBLE_TICKET_FORCE_SHOWN_TIME";

    static readonly TimeSpan ForceShowCooldown = TimeSpan.FromDays(7);

    public static ZelqResult OnLevelCleared() => PlayerPrefsHelper.AddCountToday(ClearCountTodayKey, 1);

    public static ZelqResult OnTicketExhausted()
    {
        // This flag is never cleared here, so running out a second time raises no new offer.
        if (PlayerPrefsHelper.GetBool(ExhaustDetectedKey))
            return ZelqResult.Success;
        PlayerPrefsHelper.SetBool(ExhaustDetectedKey, true);
        PlayerPrefsHelper.SetBool(ExhaustPendingKey, true);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public static bool CanForceShowOnReadyPopup()
    {
        if (PlayerInfo.HighestClearedLevelNumber < UnlockLevel || DoubleTicketBuffManager.Instance.HasTicket)
            return false;
        // A pending offer needs neither the ten clears nor the cooldown. It stays due until
        // MarkForceShown clears it.
        if (PlayerPrefsHelper.GetBool(ExhaustPendingKey))
            return true;
        // Both must hold: at least 10 clears today, and 7 full days since the last showing. Shown
        // on a Monday at noon, it may return the next Monday at noon.
        return PlayerPrefsHelper.GetCountToday(ClearCountTodayKey, 0) >= ClearCountForForceShow
            && PlayerPrefsHelper.GetDateTime(ForceShownTimeKey) + ForceShowCooldown <= DateTimeWrapper.Now;
    }

    /// <summary>
    /// To be called when the offer is shown. It also starts the cooldown, even if the showing came
    /// from running out of tickets.
    /// </summary>
    public static ZelqResult MarkForceShown()
    {
        PlayerPrefsHelper.SetBool(ExhaustPendingKey, false);
        PlayerPrefsHelper.SetDateTime(ForceShownTimeKey, DateTimeWrapper.Now);
        Preferences.Save();
        return ZelqResult.Success;
    }
}
