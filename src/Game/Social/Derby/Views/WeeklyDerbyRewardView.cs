namespace Orbolo.VantrelWeekly;

/// <summary>The reward of a rank: its chest with a tooltip, or its items side by side.</summary>
public class WeeklyDerbyRewardView : CustomUIBehaviour
{
    const float ClaimFloatDuration = 2.5f, ClaimFloatHeight = 50, PopSeconds = .4f, Spacing = 80;

    [Bound] internal Transform rewardsRoot = null!;
    [Bound] internal Image imgRewardBox = null!;
    [Bound] internal VantrelRaceShowReward showReward = null!;

    [NotCopied] readonly List<RewardDrawer> _icons = [];

    public void SetReward(int rank, IReadOnlyList<RewardInfo>? infos)
    {
        var visible = EventRewardChestPreview.ResolveRewards(infos);
        var path = EventRewardChestPreview.GetSpritePath(EventRewardChestKind.WeeklyDerby, rank);
        var chest = visible.Count >= 2 && path is not null ? Assets.Load<Sprite>(path) : null;
        imgRewardBox.Sprite = chest;
        imgRewardBox.SetShown(chest is not null);
        showReward.InitializeTooltip(visible, usePopupCanvas: true);
        ShowIcons(chest is null ? visible : []);
    }

    /// <summary>The items rise and fade, and are gone.</summary>
    [SkipExecTimeCheck]
    public async Task PlayClaimFloatAsync()
    {
        foreach (var icon in _icons)
            _ = icon.transform.DoFloatAndFadeOut(ClaimFloatDuration, ClaimFloatHeight, popDuration: PopSeconds).LinkTo(icon);
        await TaskSelector.Delay((int)((ClaimFloatDuration + PopSeconds) * 1000));
    }

    internal static WeeklyDerbyRewardView Build(Component parent, float size)
    {
        var view = parent.Rect("Reward", size, size).Add<WeeklyDerbyRewardView>();
        view.rewardsRoot = view.Rect("Items").Scaled(size / 130);
        view.imgRewardBox = view.Icon("chest", size).Off();
        view.showReward = VantrelRaceShowReward.AddTo(view.imgRewardBox);
        return view;
    }

    // The cells don't go back to a pool: a claim leaves them faded.
    void ShowIcons(List<RewardInfo> rewards)
    {
        _icons.ForEach(static icon => Destroy(icon.Live()?.gameObject));
        _icons.Clear();
        foreach (var (i, reward) in rewards.Index())
        {
            var icon = Templates.Get(RewardDrawer.PoolName)!.Create<RewardDrawer>(rewardsRoot);
            icon.DrawNewReward(reward);
            icon.transform.LocalPosition = new(Spacing * (i + (1 - rewards.Count) / 2f), 0, 0);
            _icons.Add(icon);
        }
    }
}

/// <summary>Shows a reward that has just been granted.</summary>
public static class WeeklyDerbyRewardFx
{
    public const string TitleBannerName = "WeeklyDerbyTitle";

    public static bool UsesChest(int rank, IEnumerable<RewardInfo>? rewards) =>
        rank is >= 1 and <= Contests.ChestRanks && EventRewardChestPreview.ResolveRewards(rewards).Count > 1;

    public static RewardChestNewPopup.Param CreatePopupParam(int rank, IReadOnlyList<RewardInfo> visible) => new(
        visible, RewardChestNewPopup.TitleSpec.Rank(TitleBannerName, rank), RewardChestNewPopup.Body.Chest,
        RewardChestBase.EventType.WeeklyDerby, rank, useConfetti: true);

    /// <param name="view">Where the reward is on show, if anywhere.</param>
    [SkipExecTimeCheck]
    public static async Task PlayClaimAsync(int rank, List<RewardInfo>? rewards, WeeklyDerbyRewardView? view)
    {
        if (UsesChest(rank, rewards))
            await Scene.ShowAsync(nameof(RewardChestNewPopup), CreatePopupParam(rank, EventRewardChestPreview.ResolveRewards(rewards)));
        else if (view != null)
        {
            using var _ = new ScreenMultiLock(enableCurtain: false, "");
            await view.PlayClaimFloatAsync();
        }
    }
}
