namespace Orbolo;

public enum RivalRaceEnterState { NotRunning = 0, ClosedForJoin = 1, PendingResult = 2, Active = 3 }

public enum RivalRaceOpenAction { None = 0, StartPopup = 1, MainPopup = 2, ClosedForJoin = 3 }

/// <summary>
/// A race against 49 simulated rivals, round by round: won levels score, steps pay on the way, and the final rank pays and moves the
/// player's tier. A joined round counts until its result is claimed.
/// </summary>
public abstract partial class RivalRaceManager(string name, string eventId, string timerKey, RivalRaceSchedule schedule)
    : RivalRoundManager<RivalRaceUserData>(name, timerKey), ILocalDummyEventContent
{
    LocalDummyConfig? _config;
    LocalDummyProgressTable? _progressTable;

    public string LiveOpsEventId => eventId;

    public string PoolKey => eventId;

    public string StartPopupName => Name + "StartPopup";

    public string MainPopupName => Name + "MainPopup";

    public string TutorialPopupName => Name + "TutorialPopup";

    public abstract RivalRaceLogger Logger { get; }

    public abstract LiveOpsGateValue Gate { get; }

    public override int UnlockLevel => Gate.UnlockLevel;

    public RivalRaceOvertakePolicy OvertakePolicy { get; } = new();

    protected override LocalDummyConfig? ProfileConfig => _config;

    string ResourceConfigPath => Name + "Config";

    string ResourceProgressPath => Name + "ProgressTable";

    public void SetConfig(LocalDummyConfig config) => _config = config;

    public override ZelqResult RefreshAtlas() => IsEventRunning ? LoadAtlas() : base.RefreshAtlas();

    protected override ZelqResult LoadTables()
    {
        if ((_config ??= LocalDummyConfig.Load(ResourceConfigPath)) is null)
            return Missing("Config", ResourceConfigPath);
        if ((_progressTable ??= LocalDummyProgressTable.Load(ResourceProgressPath)) is null)
            return Missing("프로그레스 표", ResourceProgressPath);
        return ZelqResult.Success;
    }
}
