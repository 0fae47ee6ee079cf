namespace Orbolo;

/// <summary>
/// Moves the player's marker on the map: from a cleared level to the next, by way of the chest if there is one. The rows tell it where
/// those places are while they are in view.
/// </summary>
public class LevelNavigatorController
{
    const int PauseMs = 300;

    LevelMapNavigator? myNavigator;

    public static LevelNavigatorController Instance => field ??= new();

    /// <summary>One beyond the last level when all are cleared.</summary>
    public static int LastUnlockedLevel => PlayerInfo.HighestClearedLevelNumber + 1;

    public Transform? LastUnlockedTr { get; set; }

    /// <summary>On the chest that will be opened, and where the marker waits after it.</summary>
    public Transform? NextRewardChestTr { get; set; }

    /// <inheritdoc cref="NextRewardChestTr"/>
    public Transform? NextRewardNodeTr { get; set; }

    public Action? ChestTurnOffAction { get; set; }
    public LevelButton? JustClearedButton { get; set; }
    public LevelButton? NextLevelButton { get; set; }

    /// <summary>The rows draw those two buttons as they were before the clear.</summary>
    public bool WillPlayClearedCelebration { get; set; }

    /// <summary>The last level that the marker has come to.</summary>
    public int LastCheckedLevelNumber { get; set; } = LastUnlockedLevel;

    public bool IsNeedToMove => LastCheckedLevelNumber < LastUnlockedLevel;

    /// <summary>Where the map puts the marker.</summary>
    public int InitialLevelNumber => IsNeedToMove ? PlayerInfo.HighestClearedLevelNumber : LastUnlockedLevel;

    public LevelMapNavigator MyNavigator =>
        myNavigator = myNavigator.Live() ?? PoolWrapper.GetItem<LevelMapNavigator>(nameof(LevelMapNavigator)).Data;

    /// <summary>What another save has cleared is no clear of today.</summary>
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.TakingUp += static () => Instance.UpdateLastCheckedLevelNumber();

    public LevelMapNavigator? SetMyNavigatorOn(Transform targetTr)
    {
        MyNavigator.SetMyData();
        PutOn(targetTr);
        return MyNavigator;
    }

    public void ResetMyNavigator()
    {
        myNavigator = null;
        JustClearedButton = NextLevelButton = null;
        WillPlayClearedCelebration = false;
    }

    /// <summary>A row that goes back into its pool will stand for other levels.</summary>
    internal void ForgetPlacesIn(Transform row)
    {
        if (IsIn(LastUnlockedTr))
        {
            LastUnlockedTr = null;
            NextLevelButton = null;
        }
        if (IsIn(NextRewardNodeTr))
        {
            NextRewardNodeTr = null;
            NextRewardChestTr = null;
            ChestTurnOffAction = null;
        }

        bool IsIn(Transform? place) => place != null && place.IsInside(row);
    }

    public void UpdateAvatarOnMyNavigator() => myNavigator.Live()?.SetMyData();

    public void UpdateLastCheckedLevelNumber() => LastCheckedLevelNumber = LastUnlockedLevel;

    public async Task JumpAsync(Transform targetTr)
    {
        var marker = MyNavigator;
        marker.PlayJumpAnimation();
        await TaskSelector.Delay(350);
        if (marker == null)
            return;
        SoundWrapper.Play("navigator");
        await marker.transform.DODynamicJump(targetTr, jumpPower: 1, numJumps: 1, duration: 0.5f);
    }

    public async Task MoveToCurrentAsync()
    {
        if (!IsNeedToMove || myNavigator == null || LastUnlockedTr.Live() is not { } target)
            return;
        UpdateLastCheckedLevelNumber();
        myNavigator.transform.SetParent(target.Parent, keepWorld: true);
        using var screenLock = new ScreenMultiLock();
        NextLevelButton.Live()?.PlayCurrentGlowAppear();
        await JumpAsync(target);
        PutOn(target);
        await TaskSelector.Delay(PauseMs);
    }

    /// <param name="scrollAction">Brings the next level into view, in so many seconds.</param>
    [SkipExecTimeCheck]
    public async Task PlayRewardAnimationAsync(Action<float>? scrollAction)
    {
        if (!IsNeedToMove || myNavigator == null || NextRewardChestTr.Live() is not { } chest)
            return;
        using (new ScreenMultiLock())
        {
            await TaskSelector.Delay(PauseMs);
            await JumpAsync(chest);
        }
        TurnChestOffAsync().Forget();
        await ShowEpisodeRewardPopup();
        PutOn(NextRewardNodeTr);
        if (PlayerInfo.HighestClearedLevelNumber == LevelDataManager.Instance.MaxLevel)
        {
            UpdateLastCheckedLevelNumber();
            return;
        }

        scrollAction?.Invoke(1);
        using (new ScreenMultiLock())
            await TaskSelector.Delay(PauseMs);
        await MoveToCurrentAsync();
    }

    async Task TurnChestOffAsync()
    {
        await TaskSelector.Delay(500);
        ChestTurnOffAction?.Invoke();
    }

    /// <summary>Shows what the chest of the last cleared level holds.</summary>
    [SkipExecTimeCheck]
    public async Task ShowEpisodeRewardPopup()
    {
        var level = PlayerInfo.HighestClearedLevelNumber;
        if (EpisodeRewardManager.Instance.TryGetRewards(level) is not { } rewards)
            return;
        var isMilestone = Common.IsMileStoneLevel(level);
        var skin = level % 10_000 == 0 ? RewardChestBase.EventType.MilestoneReward10000
            : isMilestone ? RewardChestBase.EventType.MilestoneReward
            : RewardChestBase.EventType.EpisodeReward;
        var title = new StringWrapper("Congratulations!", isLocalized: false);
        var sub = new StringWrapper(LocalizedStringFormatter.Format("You cleared {0} levels!", level), isLocalized: true);
        var heading = isMilestone
            ? RewardChestNewPopup.TitleSpec.EpisodeMilestone(title, "EpisodeMilestone", new($"{level}", isLocalized: true), sub)
            : RewardChestNewPopup.TitleSpec.TextOnly(title, sub);
        await Scene.QueueAsync(
            nameof(RewardChestNewPopup),
            new RewardChestNewPopup.Param(rewards, heading, RewardChestNewPopup.Body.Chest, skin, 1, isMilestone),
            static _ => RewardLobby.Page.Live()?.CoinBar.Refresh());
    }

    void PutOn(Transform? place)
    {
        if (myNavigator == null || place == null)
            return;
        myNavigator.transform.SetParent(place, keepWorld: false);
        myNavigator.transform.LocalScale = Vector3.One;
        myNavigator.transform.LocalAngles = myNavigator.transform.LocalPosition = Vector3.Zero;
    }
}
