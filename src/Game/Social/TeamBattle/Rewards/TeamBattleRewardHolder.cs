/*
 * Draws a reward as one icon with a count or a time ribbon, and plays its animations.
 * SetRewardInfo takes all that a rank wins and shows either a chest or, through SetReward, a
 * single item; the SetReward methods find a sprite and end in Draw. The glow is a separate pooled
 * cell, held from PlayGainEffect until StopGainEffect. The same image serves chests and plain
 * icons, so both paths clear the chest preview first.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The reward of a rank or a stage as one icon: a chest for several items, a ribbon for a time, else a count.</summary>
public class TeamBattleRewardHolder : Component
{
    const float DrawerIconHeight = 69, DrawerInfRibbonY = -26, DrawerInfRibbonScale = .8f;
    const float AppearScaleDuration = .35f, CollectDuration = 2.5f, CollectRiseDistance = 50;

    [Bound] internal Image rewardImage = null!;
    [Bound] internal Label rewardCountText = null!;
    [Bound] internal GameObject infRibbon = null!;
    [Bound] internal Label infRibbonText = null!;

    /// <summary>The names of the coins that the team's ranks win, from the first.</summary>
    internal string[] teamRankRewardSprites = [];

    /// <summary>
    /// Null while no glow is borrowed from the pool.
    /// </summary>
    RewardDrawer? effectDrawer;

    /// <summary>
    /// Hiding the holder in any way also gives the glow's cell back.
    /// </summary>
    protected override void OnDisable() => StopGainEffect();

    /// <summary>The time of an endless item comes in minutes.</summary>
    public static string FormatCount(string rewardId, int count) =>
        !new GameReward(rewardId, count).IsInfinity ? $"{count}"
        : count < 60 ? LocalizedStringFormatter.Format("{0}m", count)
        : LocalizedStringFormatter.Format("{0}h", count / 60);

    /// <summary>All that one rank wins.</summary>
    public void SetRewardInfo(IReadOnlyList<RewardInfo>? rewards)
    {
        var shown = RewardInfo.Resolve(rewards ?? []);
        gameObject.SetActive(shown.Count > 0);
        // Comes before the early return, so that a holder used again doesn't keep its last chest.
        EventRewardChestPreview.Clear(rewardImage);
        if (shown.Count == 0)
            return;
        // There is at least one entry here, since something was resolved. Null entries are
        // skipped, and the first real one gives the origin and rank for all.
        var first = rewards!.First(static reward => reward is not null);
        var from = first.from;
        var rank = first.rank;
        var kind = TeamBattleHelper.CurrentTheme == TeamBattleTheme.TeamCookoff
            ? EventRewardChestKind.TeamCookoff
            : EventRewardChestKind.TeamMatch;
        // A contribution reward, or a chest that TryShow declines, falls back to the first
        // resolved item alone.
        if (from == RewardFrom.Team && EventRewardChestPreview.TryShow(rewardImage, shown, kind, rank))
        {
            infRibbon.SetActive(false);
            // An earlier Draw may have left a count or a ribbon, which would lie over the chest.
            rewardCountText.Off().Text = "";
        }
        else
            SetReward(new RewardInfo { rewardId = shown[0].ItemId, rewardCount = shown[0].Count, from = from, rank = rank });
    }

    /// <summary>
    /// Null hides the holder. Drawing doesn't switch it on again; SetRewardInfo does that itself.
    /// </summary>
    public void SetReward(RewardInfo? reward)
    {
        if (reward is null)
            gameObject.SetActive(false);
        else
            Draw(ResolveRewardSprite(reward), reward.rewardCount, reward.rewardId);
    }

    /// <summary>
    /// Knows no origin or rank, so coins get their usual picture and not that of a team's rank.
    /// </summary>
    public void SetReward(string rewardId, int rewardCount) => Draw(GetRewardSprite(rewardId), rewardCount, rewardId);

    public void ShowRewardPreview() => rewardImage.Get<EventRewardChestPreview>().Live()?.ShowRewards();

    /// <summary>
    /// Sets the full scale after the kill, because a PlayAppear stopped midway leaves the holder
    /// between 0 and 1.
    /// </summary>
    public void ShowImmediate()
    {
        Tweens.Kill(transform);
        transform.LocalScale = Vector3.One;
    }

    public void PlayAppear()
    {
        Tweens.Kill(transform);
        Tween.Scale(transform, 0, 1, AppearScaleDuration).Ease(Ease.OutBack).LinkTo(this);
    }

    /// <summary>The glow of a reward cell, behind the icon.</summary>
    public void PlayGainEffect()
    {
        // A cell that is still alive is used again, so repeated calls don't borrow a second one.
        effectDrawer = effectDrawer.Live() ?? PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform).Data;
        if (effectDrawer == null)
            return;
        effectDrawer.At(0, 0).Scaled(1).transform.SetAsFirstSibling();
        effectDrawer.SetShown(true);
        effectDrawer.ReleaseProfileViews();
        effectDrawer.SetActiveIcon(false);
        effectDrawer.SetActiveGainParticle(false);
        effectDrawer.SetActiveGlow(true);
    }

    /// <summary>
    /// Does nothing unless PlayGainEffect has borrowed a cell before.
    /// </summary>
    public void PlayGainParticle() => effectDrawer.Live()?.SetActiveGainParticle(true);

    public void StopGainEffect()
    {
        // A repeated call, as when the popup leaves and OnDisable follows, ends here.
        if (effectDrawer == null)
            return;
        effectDrawer.SetActiveGainParticle(false);
        // PlayGainEffect hid the icon. It has to be back before the cell returns to the pool, or
        // the next borrower would draw a reward without a picture.
        effectDrawer.SetActiveIcon(true);
        PoolWrapper.Abandon(effectDrawer.gameObject);
        effectDrawer = null;
    }

    /// <summary>A copy of the icon floats up and fades.</summary>
    [SkipExecTimeCheck]
    public async Task PlayCollectAsync()
    {
        // The copy goes beside the holder and not under it, so hiding the holder doesn't cut the
        // animation short. A holder without a parent takes it itself.
        var floating = CopyInPlace(rewardImage.transform, transform.Parent.Live() ?? transform);
        try
        {
            CollectionPackTooltip.Attach(floating.Get<Image>(), null);
            // Hung under the floating icon, so that the ribbon rises and goes with it.
            if (infRibbon.ActiveSelf)
                CopyInPlace(infRibbon.transform, floating);
            await floating.DoFloatAndFadeOut(CollectDuration, CollectRiseDistance).LinkTo(floating.gameObject);
        }
        finally
        {
            // Runs after a broken-off animation too, and allows for a copy that is gone already.
            Destroy(floating.Live()?.gameObject);
        }
    }

    static Transform CopyInPlace(Transform part, Transform parent)
    {
        // Copied under the part's own parent first, then moved with its world placement kept, so
        // it appears exactly over the part.
        var copy = part.gameObject.Copy(part.Parent).transform;
        copy.SetParent(parent, keepWorld: true);
        return copy;
    }

    static Sprite? GetRewardSprite(string rewardId)
    {
        if (RewardDrawer.GetLargeRewardSpriteName(rewardId) is { Length: > 0 } name)
            return SpriteCacheHelper.Get(name);
        ZelqLogger.LogWarning($"[TeamBattleMilestone] No sprite mapping for reward '{rewardId}'");
        return null;
    }

    Sprite? ResolveRewardSprite(RewardInfo reward) =>
        TryGetTeamRankRewardSprite(reward, out var sprite) ? sprite : GetRewardSprite(reward.rewardId);

    /// <summary>Only the coins of a team's rank have pictures of their own.</summary>
    bool TryGetTeamRankRewardSprite(RewardInfo reward, out Sprite? sprite)
    {
        sprite = null;
        if (reward is not { from: RewardFrom.Team, rewardId: "coin" })
            return false;
        // Rank 1 reads index 0. A rank below 1 or past the end gives null, and the caller falls
        // back to the usual coin picture.
        if (teamRankRewardSprites.ElementAtOrDefault(reward.rank - 1) is { } name)
            sprite = SpriteCacheHelper.Get(name);
        else
            ZelqLogger.LogWarning($"[TeamBattleRewardHolder] No team rank reward sprite for rank {reward.rank}");
        return sprite is not null;
    }

    void Draw(Sprite? sprite, int count, string rewardId)
    {
        EventRewardChestPreview.Clear(rewardImage);
        CollectionPackTooltip.Attach(rewardImage, rewardId);
        rewardImage.Sprite = sprite;
        var isTime = new GameReward(rewardId, count).IsInfinity;
        // Both labels get the text, and only the fitting one is shown. Packs get none; an endless
        // item of 45 reads "45m" and one of 90 reads "1h", as minutes past the hour are cut off.
        rewardCountText.Text = infRibbonText.Text = CollectionPackItem.IsPack(rewardId) ? "" : FormatCount(rewardId, count);
        rewardCountText.SetShown(!isTime);
        infRibbon.SetActive(isTime);
    }

    /// <summary>For templates.</summary>
    internal static TeamBattleRewardHolder Build(Component parent, float size)
    {
        // The ribbon's measures are meant for an icon 69 high. At size 120 the factor is about
        // 1.74, which puts the ribbon at about -45 with a scale of about 1.39.
        var scale = size / DrawerIconHeight;
        var holder = parent.Rect("Reward", size, size).Add<TeamBattleRewardHolder>();
        holder.rewardImage = holder.Icon("icon_coin00_l", size).Pivot(.5f, .5f);
        holder.rewardCountText = holder.Label("", new(Math.Max(22, size * .28f), Pal.White), size + 20).InkOutlined().At(0, -size * .36f);
        var ribbon = holder.Picture("reward_ribbon").At(0, DrawerInfRibbonY * scale)
            .Scaled(DrawerInfRibbonScale * scale).Named("InfRibbon").Off();
        ribbon.Icon("reward_endless", 22).At(-21, 0);
        holder.infRibbonText = ribbon.Label("", new(19, Pal.White, Outline: Tone.Red), 44).At(13, 0);
        holder.infRibbon = ribbon.gameObject;
        // The amounts only pick pictures and don't say what is paid: rank 1 gets the one for 5000
        // coins, rank 5 the one for 0.
        holder.teamRankRewardSprites =
            [.. ((int[])[5000, 2000, 1000, 500, 0]).Select(static coins => RewardDrawer.GetLargeRewardSpriteName("coin", coins)!)];
        return holder;
    }
}
