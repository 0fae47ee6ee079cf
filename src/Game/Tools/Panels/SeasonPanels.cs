/*
 * Sets up states of the collect event, lucky box, daily quests and season pass that would take
 * long to reach by play. The quest inputs are kept in fields, and its buttons turn them into the
 * zero-based indexes the manager takes, then refresh the quest popup. Apart from the reset, season
 * pass cheats pass through OnPass, which needs a season table. They then either gain keys through
 * Collect or hand out rewards in ClaimAll.
 */
namespace Orbolo;

public class CollectEventCheatElement() : GameCheatElement("수집 이벤트", 0x2000)
{
    static CollectEventManager Manager => CollectEventManager.Instance;

    [CheatButton("리셋")] public void CheatReset() => Manager.ResetData();

    [CheatButton("최종 단계 직전(-1)")]
    public void CheatSetToLastStepMinus1()
    {
        // The pattern takes the last step and fails on a missing or empty list or a null last
        // entry, in which case nothing is changed.
        if (Manager.collectEventData.stepInfos is not [.., { } last])
            return;
        // With an accumulated goal of 500 the points become 499, leaving one to collect.
        Manager.CollectPoint = last.AccumulatedGoal - 1;
        // This count is a static beside the event's data, so it has to be cleared separately.
        CollectEventManager.orangeBubbleAnimCount = 0;
    }

    [Template(nameof(CollectEventCheatElement))]
    static GameObject Build() => Panel<CollectEventCheatElement>();
}

public class LuckyBoxCheatElement() : GameCheatElement("럭키박스", 0x800)
{
    static LuckyBoxManager Manager => LuckyBoxManager.Instance;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => LuckyBoxDebugGUI.IsVisible; set => LuckyBoxDebugGUI.Switch(value); }

    [CheatButton("리셋")] public void CheatReset() => Manager.CheatReset();
    [CheatButton("Stage 1")] public void CheatSetStage1() => Manager.CheatSetStage(1);
    [CheatButton("Stage 2")] public void CheatSetStage2() => Manager.CheatSetStage(2);
    [CheatButton("Stage 3")] public void CheatSetStage3() => Manager.CheatSetStage(3);
    [CheatButton("오늘 재오픈")] public void CheatClearTodayFlag() => Manager.CheatClearTodayFlag();
    [CheatButton("기회 1회 소진")] public void CheatConsumeOneChance() => Manager.CheatConsumeOneChance();
    [CheatButton("오늘 기회 소진")] public void CheatConsumeTodayChances() => Manager.CheatConsumeTodayChances();

    [Template(nameof(LuckyBoxCheatElement))]
    static GameObject Build() => Panel<LuckyBoxCheatElement>();
}

/// <summary>The buttons work on the stage and slot of this copy's own inputs.</summary>
public class QuestCheatElement() : GameCheatElement("퀘스트", 0x8000)
{
    /// <summary>
    /// Stage and slot count from 1, as typed, and lose 1 on the way to the manager. The starting
    /// values let the buttons work before anything is typed.
    /// </summary>
    int targetStage = 1, targetSlot = 1, addAmount = 10;

    /// <summary>
    /// Anything below 1 becomes 1, so the index passed on can't be negative: "0" gives stage 1,
    /// index 0.
    /// </summary>
    [CheatInput("스테이지 (1~N)")]
    public string TargetStage { get => $"{targetStage}"; set => WithNumber(value, stage => targetStage = Math.Max(stage, 1)); }

    [CheatInput("슬롯 (1~5)")]
    public string TargetSlot { get => $"{targetSlot}"; set => WithNumber(value, slot => targetSlot = Math.Max(slot, 1)); }

    [CheatInput("진행 추가량")]
    public string AddAmount { get => $"{addAmount}"; set => WithNumber(value, amount => addAmount = amount); }

    [CheatButton("선택 슬롯 진행 +N")] public void CheatAddProgress() => Run(() => DailyQuestManager.CheatAddProgress(targetSlot - 1, addAmount));
    /// <summary>
    /// The slot comes before the stage in this call: stage 2, slot 3 is passed as (2, 1).
    /// </summary>
    [CheatButton("선택 퀘스트 클리어")] public void CheatClearSlot() =>
        Run(() => DailyQuestManager.CheatClearSlot(targetSlot - 1, targetStage - 1));
    [CheatButton("스테이지 전체 클리어")] public void CheatClearStage() => Run(() => DailyQuestManager.CheatClearStage(targetStage - 1));
    [CheatButton("전체 초기화")] public void CheatResetAll() => Run(DailyQuestManager.CheatResetAll);
    [CheatButton("5번 슬롯 토글(채굴/마트 ↔ 부스터)")] public void CheatToggleSlotLayout() => Run(DailyQuestManager.CheatToggleSlotLayout);
    [CheatButton("Journey 튜토리얼 리셋")] public void CheatResetJourneyTutorial() => ResetTutorial(DailyQuestSeasonType.Journey);
    [CheatButton("Rush 튜토리얼 리셋")] public void CheatResetRushTutorial() => ResetTutorial(DailyQuestSeasonType.Rush);

    static void ResetTutorial(DailyQuestSeasonType season) => Run(() => DailyQuestManager.CheatResetTutorial(season));

    /// <summary>
    /// The popup is refreshed after the cheat, so that it draws the new state; with another popup
    /// on top only the manager has changed.
    /// </summary>
    static void Run(Action cheat)
    {
        cheat();
        OnTop<DailyQuestMainPopup>(static popup => popup.CheatRefresh());
    }

    [Template(nameof(QuestCheatElement))]
    static GameObject Build() => Panel<QuestCheatElement>();
}

public class SeasonpassCheatElement() : GameCheatElement("시즌패스", 0x20)
{
    static SeasonPassManager Manager => SeasonPassManager.Instance;

    [CheatButton("시즌패스 리셋")]
    public void CheatReset()
    {
        Manager.CheatReset();
        Cheats.RefreshLobby();
    }

    /// <summary>
    /// The amount is asked for inside the lambda, so it is read only after OnPass has found a
    /// table.
    /// </summary>
    [CheatButton("레벨 클리어 1")] public void CheatReachNextTier() => OnPass(static () => Collect(Manager.GetDisplayGoalCount()));
    [CheatButton("재화 획득 100")] public void CheatCollectKeys() => OnPass(static () => Collect(Cheats.Lobby != null ? 100 : 1000));

    [CheatButton("마지막 레벨 이동")]
    public void CheatMoveToLastTier() => OnPass(static () =>
    {
        var goal = Manager.MaxTierAccumulatedGoal;
        // Stops one key short of the last tier: with a goal of 1000 and progress 400, 599 are
        // lacking and progress ends at 999. From 999 on the result is 0 or less and nothing is
        // collected.
        var lacking = goal - Manager.UserData.progress - 1;
        if (lacking > 0)
            Collect(Math.Min(lacking, goal));
    });

    [CheatButton("리워드 모두 획득")] public void CheatClaimAll() => OnPass(ClaimAll);

    /// <summary>Closes the top popup first. Without a season there is nothing to change.</summary>
    static void OnPass(Action cheat)
    {
        // The popup is closed before the table is checked, so it goes even when the cheat then
        // does not run.
        if (Scene.CurrentPopup != null)
            Scene.CloseImmediate();
        if (Manager.Table is not null)
            cheat();
    }

    /// <summary>In a level the keys count when it is cleared.</summary>
    static void Collect(int keys)
    {
        // With a live lobby, the lobby collects the keys itself. In a play scene the manager takes
        // them as progress for clearing a level, with a multiplier of 1 so that 100 stays 100. On
        // any other page nothing is collected.
        Cheats.Lobby.Live()?.SeasonPassTestCollect(keys);
        if (Scene.CurrentScene() is PlaySceneHandler)
            Manager.CheckAddProgress(SeasonPassMissionType.ClearLevel, keys, multiplier: 1);
    }

    static void ClaimAll()
    {
        var record = Manager.UserData;
        // The grants and the record's save share one Preferences scope. OnStateChanged is called
        // after it has closed, when the claims are complete.
        using (Preferences.Together())
        {
            // At tier 3 the first three entries are taken, so rewards must be in tier order. The
            // table can't be null because OnPass has checked it.
            foreach (var tier in Manager.Table!.rewards.Take(Manager.GetTier()))
            {
                // A reward is marked before it is given and skipped once marked, so a second press
                // hands out nothing twice.
                if (!record.IsFreeRewardReceived(tier.Index))
                {
                    record.SetFreeReward(tier.Index, received: true);
                    Give(TillowStatus.EARN, tier.freeRewards);
                }
                // Tested apart from the free reward, so a pass that becomes premium later still
                // yields the premium rewards of tiers whose free ones were taken.
                if (Manager.IsPremium && !record.IsPremiumRewardReceived(tier.Index))
                {
                    record.SetPremiumReward(tier.Index, received: true);
                    Give(TillowStatus.EARN_IAP, tier.premiumRewards);
                }
            }
            record.Save(dataSync: true);
        }
        Manager.OnStateChanged();
    }

    /// <summary>
    /// The spread makes a new collection, so the table's own list is not the one handed over.
    /// </summary>
    static void Give(TillowStatus status, List<RewardInfo> rewards) =>
        RewardManager.GiveRewards(status, nameof(SeasonPassPopup), SeasonPassManager.EventIdPrefix, [.. rewards]);

    [Template(nameof(SeasonpassCheatElement))]
    static GameObject Build() => Panel<SeasonpassCheatElement>();
}
