namespace Orbolo;

// Rounds and offers end and begin while the player stays in the lobby.
partial class LevelSceneOverlayHandler
{
    /// <summary>Some rounds end a second before the next ones begin.</summary>
    const float TurnSeconds = 2;

    bool isTurnDue;

    /// <summary>When anything that has no banner yet may get one. The server's contests turn on the hour.</summary>
    static DateTime NextStartUtc
    {
        get
        {
            var now = DateTimeWrapper.NowUtc;
            var hour = now.Date.AddHours(now.Hour + 1);
            var midnight = DateTimeWrapper.ToUtc(DateTimeWrapper.Tomorrow, latest: false);
            var next = hour < midnight ? hour : midnight;
            foreach (var eventId in LiveOpsSchemaContracts.Events.Keys)
                if (LiveOpsContentSchedule.TryGetNextStartUtc(eventId, now, out var start) && start < next)
                    next = start;
            return next;
        }
    }

    protected override void OnStart()
    {
        foreach (var banner in this.AllInChildren<BannerView>(includeInactive: true))
            banner.Timer.onTimerEnd.Add(OnTurn);
        WatchStartsAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task WatchStartsAsync()
    {
        while (true)
        {
            var next = NextStartUtc;
            await Wait.Until(() => DateTimeWrapper.NowUtc >= next, Alive);
            OnTurn();
        }
    }

    void OnTurn()
    {
        if (!isTurnDue)
            RefreshAfterTurnAsync().Forget();
    }

    /// <summary>A page that is open keeps its round until it is left.</summary>
    [SkipExecTimeCheck]
    async Task RefreshAfterTurnAsync()
    {
        isTurnDue = true;
        await Wait.Seconds(TurnSeconds, Alive);
        await Wait.Until(static () => Scene.CurrentPopup == null && Lobby.Live() is { HasExposureSession: false }, Alive);
        isTurnDue = false;
        // A new holiday's dash begins once the one before is settled, and so does a Coin Fountain.
        SeasonHelper.InitOrRefresh();
        SeasonalDash.SettleEndedSeason();
        CoinDashManager.Initialize();
        CoinDashManager.SettleLastSeason();
        Lobby!.RefreshMinigameRotation();
    }
}
