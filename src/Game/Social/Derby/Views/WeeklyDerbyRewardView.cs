/*
 * Shows what a rank wins, either as a chest with a tooltip or as the icons themselves. SetReward
 * chooses between the two and keeps the rank and its chest picture, which OpenBox and CloseBox use
 * later. Build puts the parts together with the chest hidden, so nothing shows until SetReward has
 * run.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>The reward of a rank: its chest with a tooltip, or its items side by side.</summary>
public class WeeklyDerbyRewardView : CustomUIBehaviour
{
    /// <summary>How long and how far the items of a claim rise.</summary>
    public const float ClaimFloatDuration = 2.5f, ClaimFloatHeight = 50;

    [Bound] internal WeeklyDerbyRewardIcons rewardIcons = null!;
    [Bound] internal Image imgRewardBox = null!;
    [Bound] internal VantrelRaceShowReward showReward = null!;
    [Bound] internal Sprite openBoxSprite = null!, closeBoxSprite = null!;

    Sprite? rankBoxSprite;
    int rewardRank;

    public void SetReward(int rank, IReadOnlyList<RewardInfo>? infos)
    {
        var visible = EventRewardChestPreview.ResolveRewards(infos);
        rewardRank = rank;
        rankBoxSprite = EventRewardChestPreview.GetSpritePath(EventRewardChestKind.WeeklyDerby, rank) is { } path
            ? Assets.Load<Sprite>(path)
            : null;
        // Three items and a picture for the rank give the chest; a single item, or a rank without
        // a picture, gives the icons.
        var isBoxReward = visible.Count >= 2 && rankBoxSprite is not null;
        showReward.InitializeTooltip(isBoxReward ? visible : null, usePopupCanvas: true);
        imgRewardBox.SetShown(isBoxReward);
        // Has to follow the change of rankBoxSprite, because it draws that picture.
        CloseBox();
        // Null empties the row, so icons from an earlier call don't stay beside the chest.
        rewardIcons.Show(isBoxReward ? null : visible);
    }

    /// <summary>Only the winner's chest stands open.</summary>
    public void OpenBox() => imgRewardBox.Sprite = rewardRank == 1 ? openBoxSprite : rankBoxSprite;

    public void CloseBox() => imgRewardBox.Sprite = rankBoxSprite ?? closeBoxSprite;

    /// <summary>
    /// With a chest the row of icons is empty: nothing rises, yet the wait lasts as long.
    /// </summary>
    public Task PlayClaimFloatAsync(float duration = ClaimFloatDuration, float height = ClaimFloatHeight) =>
        rewardIcons.PlayFloatAsync(duration, height);

    internal static WeeklyDerbyRewardView Build(Component parent, float size)
    {
        var view = parent.Rect("Reward", size, size).Add<WeeklyDerbyRewardView>();
        // Laid out for a size of 130: at 65 the icons and their spacing shrink to half.
        view.rewardIcons = view.Rect("Items").Scaled(size / 130).Add<WeeklyDerbyRewardIcons>();
        view.imgRewardBox = view.Icon("chest", size).Off();
        view.openBoxSprite = Sprites.Get("icon_chest_weeklyderby_open");
        view.closeBoxSprite = Sprites.Get("chest");
        view.showReward = VantrelRaceShowReward.AddTo(view.imgRewardBox);
        return view;
    }
}
