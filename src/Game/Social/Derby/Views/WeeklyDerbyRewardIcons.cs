/*
 * Lays out reward icons in a row and plays what follows a claim. The icons come from a pool: Show
 * takes them out, Clear gives them back, and PlayFloatAsync animates copies so that the pooled
 * ones stay in place. The second class decides whether a claim gets a chest, shows the chest popup
 * and then opens the box on the reward view that the tab has given it.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>Rewards side by side, without their counts.</summary>
public class WeeklyDerbyRewardIcons : CustomUIBehaviour
{
    const float PopSeconds = .4f;

    internal float spacing = 80;

    [NotCopied] readonly List<RewardDrawer> _icons = [];

    public void Show(IReadOnlyList<RewardInfo>? infos)
    {
        Clear();
        foreach (var (i, reward) in (infos ?? []).Index())
        {
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform).Data.Live() is not { } icon)
                continue;
            icon.DrawNewReward(reward, hideText: true, profileScale: .4f);
            // Centred on the parent: with a spacing of 80, three icons stand at -80, 0 and 80, two
            // at -40 and 40. The 2f keeps the half that integer division would drop. An icon that
            // the pool fails to give leaves a gap.
            icon.transform.LocalPosition = new(spacing * (i + (1 - infos!.Count) / 2f), 0, 0);
            icon.transform.LocalScale = Vector3.One;
            _icons.Add(icon);
        }
    }

    public void Clear()
    {
        // Destroyed icons are passed over, and the list is emptied so that a second Clear returns
        // nothing twice.
        foreach (var icon in _icons.Where(static icon => icon != null))
            PoolWrapper.Abandon(icon.gameObject);
        _icons.Clear();
    }

    /// <summary>A copy of each picture rises and fades.</summary>
    [SkipExecTimeCheck]
    public async Task PlayFloatAsync(float duration, float height)
    {
        foreach (var icon in _icons)
        {
            if (icon.Live()?.IconTransform.Live() is not { } picture)
                continue;
            var copy = picture.gameObject.Copy(picture.Parent);
            copy.transform.Position = picture.Position;
            _ = Tween.Sequence().Append(copy.transform.DoFloatAndFadeOut(duration, height, popDuration: PopSeconds))
                .OnKill(() => Destroy(copy)).LinkTo(copy);
        }
        // The tweens aren't awaited, so this delay covers them: 2.5 s and .4 s give 2900 ms. It
        // runs in full even without icons.
        await TaskSelector.Delay((int)((duration + PopSeconds) * 1000));
    }
}

/// <summary>Shows a chest that has just been granted.</summary>
public class WeeklyDerbyRewardFx : CustomUIBehaviour
{
    public const string TitleBannerName = "WeeklyDerbyTitle";

    /// <summary>Where the reward is on show, if anywhere.</summary>
    [Bound(Optional = true)] internal WeeklyDerbyRewardView? rewardView;

    /// <summary>
    /// Asks for more than one reward, as SetReward does for its box; a claim that fails this test
    /// floats its items instead.
    /// </summary>
    public static bool UsesChest(int rank, IEnumerable<RewardInfo>? rewards) =>
        rank is >= 1 and <= Contests.ChestRanks && EventRewardChestPreview.ResolveRewards(rewards).Count > 1;

    public static RewardChestNewPopup.Param CreatePopupParam(int rank, IReadOnlyList<RewardInfo> visible) => new(
        visible, RewardChestNewPopup.TitleSpec.Rank(TitleBannerName, rank), RewardChestNewPopup.Body.Chest,
        RewardChestBase.EventType.WeeklyDerby, rank, useConfetti: true);

    [SkipExecTimeCheck]
    public async Task PlayClaimAsync(int rank, List<RewardInfo>? rewards)
    {
        if (!UsesChest(rank, rewards))
            return;
        await Scene.ShowAsync(nameof(RewardChestNewPopup), CreatePopupParam(rank, EventRewardChestPreview.ResolveRewards(rewards)));
        // After the await, so the box on the podium opens once ShowAsync is through.
        rewardView.Live()?.OpenBox();
    }

    public void OnBeforeTabTransition() => rewardView.Live()?.CloseBox();
}
