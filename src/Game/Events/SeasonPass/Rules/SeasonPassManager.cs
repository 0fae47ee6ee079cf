namespace Orbolo;

public enum SeasonPassState
{
    /// <summary>Before the first season, and in the break between two.</summary>
    None,
    Running,

    /// <summary>Its record waits to be settled.</summary>
    Over,
}

/// <summary>The season pass: cleared levels earn keys, which climb a ladder with a free and a premium track.</summary>
public partial class SeasonPassManager : BaseEventManager
{
    public const string LiveOpsEventId = "season_pass";
    public const int DefaultUnlockLevel = 30;

    const string PremiumItem = "premiumpass", GoldFrameItem = "frame_gold";

    public static SeasonPassManager Instance { get; } = new();

    public event Action? OnSeasonPassStateChanged;

    public static LiveOpsGateValue Gate => LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel);

    public override int UnlockLevel => Gate.UnlockLevel;

    public SeasonPassTable? Table { get; set; }
    public SeasonPassUserData UserData { get; set; } = SeasonPassUserData.Empty();

    /// <summary>The pass's popup shows its lesson when it opens next.</summary>
    public bool IsNeedToTutorial { get; set; }

    public bool IsPremium => Wallet.GetItemCount(PremiumItem) > 0;

    public bool ShowFirstSeasonpass
    {
        get => PlayerPrefsHelper.GetBool("SHOW_FIRST_SEASONPASS");
        set => PlayerPrefsHelper.SetBool("SHOW_FIRST_SEASONPASS", value);
    }

    public string BeforePlayedSeasonTableName
    {
        get => Preferences.GetText("SeasonPassBeforePlayedSeasonTableName");
        set => Preferences.SetText("SeasonPassBeforePlayedSeasonTableName", value);
    }

    public static DateTime LastDataSavedTime
    {
        get => PlayerPrefsHelper.GetDateTime("SeasonPassLastSavedTime", DateTimeWrapper.MinValue);
        set => PlayerPrefsHelper.SetDateTime("SeasonPassLastSavedTime", value);
    }

    public static bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.SeasonPass);

    public SeasonPassState State => !HasSeason ? SeasonPassState.None : IsTimerRunning ? SeasonPassState.Running : SeasonPassState.Over;

    public bool IsForSale => State == SeasonPassState.Running && IsAvailableLevel && !IsPremium;

    bool HasSeason => UserData.HasData && Table is not null;

    public override ZelqResult Initialize()
    {
        ZelqLogger.Log("Called SeasonPassManager.Initialize Start");
        UserData = SeasonPassUserData.Load();
        ZelqLogger.Log("Called SeasonPassManager.Initialize UserDataLoad");
        Table = LoadSeasonPassTable(UserData.HasData ? UserData.tableName! : GetCurrentSeasonTableName());
        CheckSpecialSeasonPass();
        ZelqLogger.Log("Called SeasonPassManager.Initialize CheckSpecialSeasonPass End");
        MigrateRequirement();
        OnStateChanged();
        GainProfileFramesFunctions();
        ZelqLogger.Log("Called SeasonPassManager.Initialize End");
        return ZelqResult.Success;
    }

    public SeasonPassTable? LoadSeasonPassTable(string tableName)
    {
        var table = SeasonPassTable.Load(tableName) ?? SeasonPassTable.Load(NormalSeasonTableName);
        if (!Validator.Validate(table is not null, "SeasonPassManager.LoadSeasonPassTable :: ret is null") || table.isLegacy)
            return table;
        if (!UserData.HasData)
            UserData.liveOpsRewards ??= LiveOpsRewardConfig.Capture(LiveOpsEventId);
        return ApplyLiveOpsRewards(table, UserData.liveOpsRewards);
    }

    /// <summary>A running season takes the theme of today, and keeps its progress.</summary>
    public ZelqResult CheckSpecialSeasonPass()
    {
        var name = GetCurrentSeasonTableName();
        if (!IsTimerRunning || !UserData.HasData || UserData.tableName == name)
            return ZelqResult.Success;
        UserData.tableName = name;
        UserData.Save(dataSync: true);
        Table = LoadSeasonPassTable(name);
        return ZelqResult.Success;
    }

    /// <summary>Starts a season that is due, and ends one whose time is up.</summary>
    public ZelqResult CheckTimer()
    {
        if (IsAvailableDay && IsAvailableLevel && !UserData.HasData)
            ResetEvent(dataSync: true);
        if (!UserData.HasData || IsTimerRunning)
            return ZelqResult.Success;
        if (!IsAvailableDay || UserData.seasonNumber != GetCurrentSeasonNumber())
            return ResetEvent(dataSync: true);
        StartTimer(); // a wrong clock has dropped it
        return ZelqResult.Success;
    }

    /// <param name="dataSync">False before a cloud copy is taken: nothing is settled, and no season starts.</param>
    public ZelqResult ResetEvent(bool dataSync)
    {
        using var oneSave = Preferences.Together();
        BeforePlayedSeasonTableName = UserData.tableName ?? "";
        var returning = dataSync ? FindEndedByWrongClock() : null;
        if (dataSync)
        {
            NoteUnsentEnd();
            SaveBeforeReset();
            CheckShowSeasonEndPopup();
            NoteSettledSeason();
            KeepEnded();
        }
        else
            Preferences.Delete(LastEndedKey);
        // One that was paid for in time and came between two seasons is for the next.
        var isPassUsed = UserData.HasData || !dataSync;
        if (isPassUsed && Wallet.GetItemCount(PremiumItem) is > 0 and var passes)
            Wallet.Use(PremiumItem, passes, "premium_pass_expired");
        if (Wallet.GetItemCount(GoldFrameItem) is > 0 and var frames)
            Wallet.Use(GoldFrameItem, frames);
        Wallet.Save(false);

        var keysOfBreak = UserData.HasData ? 0 : UserData.progress;
        UserData = SeasonPassUserData.Empty();
        UserData.progress = keysOfBreak;
        UserData.Save(dataSync);
        Table = LoadSeasonPassTable(GetCurrentSeasonTableName());
        LocalTimerManager.RemoveTimer(TimerKeys.SeasonPass);
        AddedCount = LastCheckedEndlessBonusKeys = 0;
        BadgeWrapper.TryRemoveAndUpdate(EndlessBonusPopup.BadgePath);
        BadgeWrapper.TryRemoveAndUpdate(TeamRoot.GiftBadgePath);
        if (dataSync && IsAvailableDay)
        {
            UserData.Initialize(Table, GetCurrentSeasonNumber());
            // The first gift takes no key, so a clock moved to and fro would give it again and again.
            UserData.SetFreeReward(0, SettledSeasons.Contains($"{UserData.seasonNumber}"));
            if (returning is not null)
                GoOnWith(returning);
            UserData.Save(dataSync: true);
            StartTimer();
            GainTierProgress(keysOfBreak, showBannerGainAnimation: true);
        }
        ResetPassTimerWithSale();
        return OnStateChanged();
    }

    /// <summary>The cloud's record replaces this one. That of an earlier season is settled by the next <see cref="CheckTimer"/>.</summary>
    public ZelqResult UpdateFromServer(string json)
    {
        if (JsonWrapper.Deserialize<SeasonPassUserData>(json) is not { } copy)
            return ZelqResult.Success;
        copy.MigrateLegacyData();
        copy.dataVersion = Math.Min(copy.dataVersion, UserData.dataVersion);
        UserData = copy;
        Table = LoadSeasonPassTable(copy.HasData ? copy.tableName! : GetCurrentSeasonTableName());
        copy.Save(dataSync: false);
        if (copy.HasData && copy.seasonNumber == GetCurrentSeasonNumber())
            StartTimer();
        return ZelqResult.Success;
    }

    public ZelqResult OnStateChanged()
    {
        OnSeasonPassStateChanged?.Invoke();
        return UpdateBadge();
    }

    static void StartTimer()
    {
        var (start, end) = GetCurrentSeasonPeriod();
        LocalTimerManager.SetTimer(TimerKeys.SeasonPass, start, end);
    }
}
