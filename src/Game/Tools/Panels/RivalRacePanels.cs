/*
 * Gives the two rival races one shared set of season, tier and score cheats, and the blast mine
 * event a panel of its own. The shared base works on whichever manager the subclass returns and
 * calls the subclass's RedrawBanner, so a race supplies just its manager, its banner, its template
 * and any cheats of its own. Tier and score changes go through Run and end in Refresh. Read-only
 * values are inputs with an empty setter, so typing into them changes nothing.
 */
namespace Orbolo;

/// <summary>What the panels of the two races against simulated rivals share.</summary>
public abstract class RivalRaceCheatElement(string title, int groupFlag) : RefreshingCheatElement<RivalRaceManager>(title, groupFlag)
{
    const string NotJoined = "미참여";

    [CheatInput("시즌 키 (읽기 전용)")]
    public string SeasonKey
    {
        // Joining is tested first, so the key and the finished mark are read only for a season
        // that was joined.
        get => !Manager.HasJoinedSeason ? NotJoined : Manager.CurrentSeasonKey + (Manager.IsSeasonFinished ? " (종료 · 정산 대기)" : "");
        set { }
    }

    /// <summary>
    /// The seed is derived again from the season key on each read, not taken from the manager.
    /// </summary>
    [CheatInput("시드 (읽기 전용)")]
    public string Seed { get => Manager.HasJoinedSeason ? SeedOf(Manager.CurrentSeasonKey) : NotJoined; set { } }

    [CheatInput("티어 지정 (0~5)")]
    public string Tier { get => $"{Manager.CurrentTier}"; set => Run(value, static (race, tier) => race.CheatSetTier(tier)); }

    [CheatInput("점수 지정")]
    public string Score { get => $"{Manager.CurrentScore}"; set => Run(value, static (race, score) => race.CheatSetScore(score)); }

    [CheatButton("+10 점수")] public void CheatAddScore10() => Run(static race => race.CheatAddScore(10));
    [CheatButton("+100 점수")] public void CheatAddScore100() => Run(static race => race.CheatAddScore(100));
    [CheatButton("-10 점수")] public void CheatSubtractScore10() => Run(static race => race.CheatAddScore(-10));

    /// <summary>
    /// Refresh hands this to OnBanners, so it is called only while the lobby is live.
    /// </summary>
    protected abstract void RedrawBanner(LevelSceneOverlayHandler banners);

    protected override void Refresh()
    {
        OnBanners(RedrawBanner);
        OnTop<RivalRaceMainPopup>(popup =>
        {
            // Both races' main popups pass the type test of OnTop, so the class name is compared
            // as well. Without that, a cheat on one race could refresh the other's popup.
            if (popup.GetType().Name == Manager.MainPopupName)
                popup.CheatRefresh();
        });
    }

    string SeedOf(string? key)
    {
        // The start of the season's window goes into the seed, so a key that does not parse yields
        // a message with that key instead of a number. The window's end is not needed.
        if (!Manager.Schedule.TryParseWindow(key, out var start, out _))
            return $"회차 키 파싱 실패 ({key})";
        var seed = LocalDummyInstance.DeriveSeed(key, start, TrovaneHelper.UserId);
        // The user's id is also part of the seed. Without one a seed is still shown, but marked,
        // so that it is not taken for that of a known user.
        return string.IsNullOrEmpty(TrovaneHelper.UserId) ? $"{seed} (trovane-id 없음)" : $"{seed}";
    }
}

public class MoonlitHarvestCheatElement() : RivalRaceCheatElement("달빛 수확제", 0x20000)
{
    protected override RivalRaceManager Manager => MoonlitHarvestManager.Instance;

    [CheatButton("튜토리얼 다시 보기 (다음 진입 시)")] public void CheatResetTutorial() => Manager.CheatResetMainTutorial();

    protected override void RedrawBanner(LevelSceneOverlayHandler banners) => banners.RedrawMoonlitHarvestBanner();

    [Template(nameof(MoonlitHarvestCheatElement))]
    static GameObject Build() => Panel<MoonlitHarvestCheatElement>();
}

public class ShowdownLiveCheatElement() : RivalRaceCheatElement("쇼다운 라이브", 0x10000)
{
    /// <summary>
    /// The override narrows the return type, so this panel can use ShowdownLiveManager's streak
    /// members while the base still sees a RivalRaceManager.
    /// </summary>
    protected override ShowdownLiveManager Manager => ShowdownLiveManager.Instance;

    [CheatInput("연승 지정 (0=x1 / 1=x5 / 2=x10 / 3=x20 / 4이상=x100)")]
    public string WinStreak { get => $"{Manager.CurrentWinStreak}"; set => WithNumber(value, SetWinStreak); }

    /// <summary>
    /// Reads the streak and sets one more: at 3 it sets 4, the first streak the input's label lists
    /// as x100.
    /// </summary>
    [CheatButton("연승 +1")] public void CheatAddWinStreak() => SetWinStreak(Manager.CurrentWinStreak + 1);
    [CheatButton("연승 끊기")] public void CheatBreakWinStreak() => SetWinStreak(0);
    [CheatButton("튜토리얼 다시 보기 (다음 진입 시)")] public void CheatResetTutorial() => Manager.CheatResetMainTutorial();

    protected override void RedrawBanner(LevelSceneOverlayHandler banners) => banners.RedrawShowdownLiveBanner();

    /// <summary>
    /// Takes a plain int so that WithNumber can call it directly and the buttons can share it. It
    /// bypasses Run and therefore has to refresh by itself.
    /// </summary>
    void SetWinStreak(int wins)
    {
        Manager.CheatSetWinStreak(wins);
        Refresh();
    }

    [Template(nameof(ShowdownLiveCheatElement))]
    static GameObject Build() => Panel<ShowdownLiveCheatElement>();
}

public class BlastMineCheatElement() : RefreshingCheatElement<BlastMineManager>("블래스트 마인", 0x40000)
{
    protected override BlastMineManager Manager => BlastMineManager.Instance;

    /// <summary>
    /// Joining is tested before finishing, so a round that was not joined is never shown as
    /// finished.
    /// </summary>
    [CheatInput("회차 키 (읽기 전용)")]
    public string RoundKey { get => !Manager.HasJoinedRound ? "미참여" : Manager.IsRoundFinished ? "종료 · 정산 대기" : "진행 중"; set { } }

    [CheatInput("현재 스테이지/시도 (읽기 전용)")]
    public string StageAttempt { get => $"S{Manager.CurrentStage} / A{Manager.CurrentAttempt}"; set { } }

    [CheatInput("점수 지정")]
    public string Score { get => $"{Manager.CurrentScore}"; set => Run(value, static (mine, score) => mine.CheatSetScore(score)); }

    /// <summary>
    /// The stage is fixed by the input, and only the tier comes from the text: "3" typed here calls
    /// CheatSetTier(1, 3).
    /// </summary>
    [CheatInput("S1 티어 지정 (0~4)")] public string TierS1 { get => $"{Manager.GetTierForStage(1)}"; set => SetTier(1, value); }
    [CheatInput("S2 티어 지정 (0~4)")] public string TierS2 { get => $"{Manager.GetTierForStage(2)}"; set => SetTier(2, value); }
    [CheatInput("S3 티어 지정 (0~4)")] public string TierS3 { get => $"{Manager.GetTierForStage(3)}"; set => SetTier(3, value); }

    [CheatButton("+10 점수")] public void CheatAddScore10() => Run(static mine => mine.CheatAddScore(10));
    [CheatButton("+100 점수")] public void CheatAddScore100() => Run(static mine => mine.CheatAddScore(100));
    /// <summary>
    /// The amount is positive because this manager has a method for subtracting; the rival races
    /// add -10 instead.
    /// </summary>
    [CheatButton("-10 점수")] public void CheatSubtractScore10() => Run(static mine => mine.CheatSubtractScore(10));
    [CheatButton("로컬 데이터 초기화")] public void CheatResetLocalData() => Run(static mine => mine.ResetLocalData());
    [CheatButton("튜토리얼 다시 보기 (다음 진입 시)")] public void CheatResetTutorial() => Manager.CheatResetMainTutorial();

    /// <summary>
    /// Only the banner is redrawn, so away from the lobby this does nothing.
    /// </summary>
    protected override void Refresh() => OnBanners(static banners => banners.RedrawBlastMineBanner());

    /// <summary>
    /// The lambda captures the stage, which Run has no parameter for, and so can't be static like
    /// the others.
    /// </summary>
    void SetTier(int stage, string text) => Run(text, (mine, tier) => mine.CheatSetTier(stage, tier));

    [Template(nameof(BlastMineCheatElement))]
    static GameObject Build() => Panel<BlastMineCheatElement>();
}
