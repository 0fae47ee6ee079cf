using System.Globalization;

namespace Orbolo;

/// <summary>
/// Lucky Draw: a board of nine prizes for each season. The first draw is free and each further one costs more, until all are won;
/// complete lines earn bonuses. This keeps the player's board in step with the seasons.
/// </summary>
public sealed partial class LuckyDrawManager : BaseEventManager
{
    public const string RootBadgePath = "EventTab/LuckyDraw", BonusBadgePath = RootBadgePath + "/Bonus";

    const int LongestWaitDays = 90;

    readonly SeasonTimerListener seasonTimerListener = new();

    LuckyDrawUserData? data;

    /// <summary>The season's theme has no screens in this version.</summary>
    bool popupMissing;

    /// <summary>The board, the season or who may play has changed.</summary>
    public event Action? Changed;

    public static LuckyDrawManager Instance { get; } = new();

    public override int UnlockLevel => LuckyDrawConfig.UnlockLevel;

    public LuckyDrawUserData Data => data ??= LoadFromDevice();

    public bool IsAgeRestricted =>
        Controllers.IsRestricted(Restrictions.Purchases) || Controllers.IsRestricted(Restrictions.DynamicMerchandising);

    public bool IsUserEligible => IsAvailableLevel && !IsAgeRestricted && !popupMissing;

    /// <summary>With the table of the player's board; null also while its prices aren't those of the store.</summary>
    public LuckyDrawSeason? CurrentSeason => VariantOf(UnlessPast(LuckyDrawData.Current.FindSeason(TimeHelper.Now, CatalogPriceOf)));

    public bool IsSeasonPeriod => RunningSeason is not null;

    /// <summary>There is something to draw or to claim.</summary>
    public bool IsAvailable =>
        IsUserEligible && (CurrentSeason is { } season ? !IsFinished(season, BoardFor(season)) : ClaimOnlySeason is not null);

    /// <summary>The season is over, and has left bonuses to claim.</summary>
    public bool IsClaimOnly => IsUserEligible && ClaimOnlySeason is not null;

    public LuckyDrawSeason? DisplaySeason => CurrentSeason ?? (IsClaimOnly ? ClaimOnlySeason : null);

    public bool HasClaimableBonusNow => DisplaySeason is { } season && HasClaimableBonus(season, BoardFor(season));

    public bool HidesSeasonBundleBanner => IsSeasonPeriod || IsClaimOnly;

    public bool IsComplete => CurrentSeason is { } season && IsBoardComplete(BoardFor(season));

    public string? PopupName => DisplaySeason is { } season ? LuckyDrawConfig.PopupNameOf(season.Theme) : null;

    /// <summary>The lobby shows an ended season's board once by itself.</summary>
    public bool NeedClaimOnlyForcedView => IsClaimOnly && ClaimOnlySeason is { } season
        && season.End < TimeHelper.Now && Preferences.GetText(LuckyDrawConfig.ClaimOnlyForcedSeasonKey) != season.Key;

    /// <summary>By the clock alone.</summary>
    LuckyDrawSeason? RunningSeason => UnlessPast(LuckyDrawData.Current.FindByTime(TimeHelper.Now));

    LuckyDrawSeason? BoardSeason => VariantOf(LuckyDrawData.Current.FindByKey(Data.SeasonKey));

    LuckyDrawSeason? ClaimOnlySeason => !IsSeasonPeriod && HasClaimableBonus(BoardSeason, Data) ? BoardSeason : null;

    public static bool IsBoardComplete(LuckyDrawUserData board) => board.OwnedMask == LuckyDrawBoard.FullMask;

    public static int ClaimableBonusMask(LuckyDrawSeason? season, LuckyDrawUserData board) =>
        LuckyDrawBoard.ClaimableBonusMask(season?.Bonuses, board.OwnedMask, board.BonusMask);

    public static bool HasClaimableBonus(LuckyDrawSeason? season, LuckyDrawUserData board) => ClaimableBonusMask(season, board) != 0;

    public static bool IsFinished(LuckyDrawSeason season, LuckyDrawUserData board) =>
        IsBoardComplete(board) && !HasClaimableBonus(season, board);

    public LuckyDrawSeason? VariantOf(LuckyDrawSeason? season) => season?.ForTable(BoardFor(season).ResolveTable());

    /// <summary>An empty one for a season that isn't the board's.</summary>
    public LuckyDrawUserData BoardFor(LuckyDrawSeason season) => Data.SeasonKey == season.Key ? Data : LuckyDrawUserData.Empty(null);

    public override ZelqResult Initialize()
    {
        LocalTimerManager.AddListenerIfNotAdded(seasonTimerListener);
        if (RunningSeason is { } running)
            Follow(running);

        var season = RunningSeason ?? LuckyDrawData.Current.Seasons.FirstOrDefault(static next => next.Start > TimeHelper.Now);
        if (season is not null
            && !(LocalTimerManager.TryGetTimer(TimerKeys.LuckyDraw, out var timer)
                && (timer.StartTime, timer.DestTime) == (season.Start, season.End)))
            LocalTimerManager.SetTimer(TimerKeys.LuckyDraw, season.Start, season.End);
        return ZelqResult.Success;
    }

    /// <returns>The season to show, which the board belongs to now; null when there is none.</returns>
    public LuckyDrawSeason? PrepareSeasonForPopup()
    {
        if (CurrentSeason is { } season)
            Follow(season);
        return DisplaySeason;
    }

    public void MarkClaimOnlyForcedViewShown()
    {
        if (ClaimOnlySeason is { } season)
            Preferences.SetText(LuckyDrawConfig.ClaimOnlyForcedSeasonKey, season.Key);
    }

    public void MarkTvOnShown()
    {
        if (Data.TvOnShown)
            return;

        Data.TvOnShown = true;
        Save();
        UploadOrDeferSync();
    }

    /// <summary>Closes the event for the rest of the run.</summary>
    public void MarkPopupMissing(string what)
    {
        popupMissing = true;
        DebugWrapper.LogError($"LuckyDrawManager.MarkPopupMissing::{what} not found/season:{RunningSeason?.Key}");
        RaiseChanged();
    }

    static decimal? CatalogPriceOf(LuckyDrawTable table, int step)
    {
        var offer = OfferService.Instance.GetOfferByProductId(LuckyDrawConfig.ProductIdOf(table, step), checkValidity: false);
        var price = offer is null ? null : OfferService.GetShopItemProvider(offer.ShopId)?.price;
        return decimal.TryParse(price, NumberStyles.Any, CultureInfo.InvariantCulture, out var parsed) ? parsed : null;
    }

    static LuckyDrawUserData LoadFromDevice()
    {
        var text = Preferences.GetText(LuckyDrawConfig.SaveKey);
        if (LuckyDrawUserData.TryParse(text, out var saved))
            return saved;

        if (!string.IsNullOrEmpty(text))
            DebugWrapper.LogError("LuckyDrawManager.LoadFromDevice::corrupted user data/" + text);
        return LuckyDrawUserData.Empty(null);
    }

    /// <summary>A clock that is put back doesn't trade a begun board for an earlier season's. One that was far ahead does.</summary>
    LuckyDrawSeason? UnlessPast(LuckyDrawSeason? season) =>
        season is not null && season.Key != Data.SeasonKey && Data.OwnedMask != 0
            && LuckyDrawData.Current.FindByKey(Data.SeasonKey) is { } begun
        && (begun.Start - season.Start).TotalDays is > 0 and <= LongestWaitDays ? null : season;

    /// <summary>Makes the board one of this season, with a table.</summary>
    void Follow(LuckyDrawSeason season)
    {
        Reconcile(season);
        DecideTableIfUndecided(season);
    }

    /// <summary>Begins a new board. Bonuses that the old one had reached are paid first.</summary>
    void Reconcile(LuckyDrawSeason season)
    {
        if (Data.SeasonKey == season.Key)
            return;

        var table = syncRestoring ? null : DecideTable(season);
        ZelqLogger.Log($"LuckyDrawManager.Reconcile::{Data.SeasonKey} -> {season.Key}/table:{table ?? "undecided"}");
        using (Preferences.Together())
        {
            GrantLeftoverBonuses();
            Replace(new() { SeasonKey = season.Key, Table = table });
        }
        Publish();
    }

    /// <summary>Once for each board: a later change of the player's tier doesn't move it.</summary>
    void DecideTableIfUndecided(LuckyDrawSeason season)
    {
        if (syncRestoring || Data.SeasonKey != season.Key || !Data.IsTableUndecided())
            return;

        Data.Table = DecideTable(season);
        ZelqLogger.Log($"LuckyDrawManager.DecideTableIfUndecided::season:{season.Key}/table:{Data.Table}");
        Save();
        Publish();
    }

    static string DecideTable(LuckyDrawSeason season)
    {
        var tier = OfferService.Instance.PlayerProfile?.Tier;
        if (season.HasPuTable && tier is null)
            DebugWrapper.LogWarning("LuckyDrawManager.DecideTable::no payment tier, normal table/season:" + season.Key);
        return LuckyDrawConfig.TableNameOf(season.HasPuTable && tier >= LuckyDrawConfig.PuMinTier
            ? LuckyDrawTable.Pu
            : LuckyDrawTable.Normal);
    }

    void Replace(LuckyDrawUserData board)
    {
        data = board;
        prepared = null;
        Save();
    }

    void Save()
    {
        Preferences.SetText(LuckyDrawConfig.SaveKey, Data.ToJson());
        Preferences.Save();
    }

    /// <summary>Tells the cloud and the screens.</summary>
    void Publish()
    {
        UploadOrDeferSync();
        RaiseChanged();
    }

    void RaiseChanged() => Changed?.Invoke();

    /// <summary>Has the lobby redrawn when a season begins and when it ends.</summary>
    sealed class SeasonTimerListener : ITimerRunningListener, ITimerEndListener
    {
        bool wasRunning;

        public string TimerKey => TimerKeys.LuckyDraw;

        public bool IsEventInvoked { get; set; }

        public void OnTimerRunning(Timer timer)
        {
            if (wasRunning)
                return;

            wasRunning = true;
            IsEventInvoked = false;
            Instance.RaiseChanged();
        }

        public void OnTimerEnd(Timer? timer)
        {
            wasRunning = false;
            Instance.RaiseChanged();
        }
    }
}
