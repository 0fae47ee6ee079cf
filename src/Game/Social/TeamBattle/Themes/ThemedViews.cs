/*
 * Holds the components that show a battle theme: the lobby banner's picture, the rank on it, the
 * ribbon over the rewards and the currency icon. TeamBattleThemeVisual creates a template by the
 * path in the theme's table, finds the rank holder inside it and sends ranks there. The ribbon and
 * the banner pictures are built here from the looks in TeamBattleKit, while the currency icon
 * takes its sprite from the current theme whenever it is enabled.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The picture of a theme on the lobby's banner, with the team's rank.</summary>
public class TeamBattleThemeVisual : Component
{
    GameObject? instance;
    TeamBattleTheme loadedTheme;

    public TeamBattleTeamRankHolder? RankHolder { get; private set; }

    public void Apply(TeamBattleTheme theme)
    {
        // Repeated calls with one theme cost nothing, but a failed load leaves the instance null
        // and is tried again.
        if (instance != null && loadedTheme == theme)
            return;
        Destroy(instance);
        var path = TeamEventThemeProvider.Get(theme).bannerVisualPath;
        instance = string.IsNullOrEmpty(path) ? null : Templates.Get(path)?.Create(transform);
        // Looked up again with each new instance, so that ranks never go to the picture just
        // destroyed; inactive children count, as the holder may be hidden.
        RankHolder = instance.Live()?.GetInChildren<TeamBattleTeamRankHolder>(includeInactive: true);
        loadedTheme = theme;
        if (instance == null)
            ZelqLogger.LogWarning($"TeamBattleThemeVisual :: Apply : {theme} has no visual '{path}'");
    }

    /// <param name="rank">-1 hides it.</param>
    public void SetRank(int rank) => RankHolder.Live()?.SetRank(rank);

    public void SetGrey(bool isGrey) =>
        instance.Live()?.GetInChildren<HueSaturationController>(includeInactive: true).Live()?.SetValues(
            0, isGrey ? -100 : 0, isGrey ? 18 : 0);

    [Template("TeamBattleBannerVisual_TeamMatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match);

    [Template("TeamBattleBannerVisual_Cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff);

    static GameObject Build(TeamBattleKit.Look look)
    {
        var holder = TeamBattleKit.Part<TeamBattleTeamRankHolder>();
        holder.Icon(look.Token, 60).At(0, 4).Add<HueSaturationController>();
        var disc = holder.Box("badge_sky", 46, 32).At(32, 30).Named("Rank").Off();
        disc.IsRaycastTarget = false;
        // The holder's fields are filled by hand here; noRankRoot stays unset, so a team without a
        // rank simply shows no disc.
        holder.rankRoot = disc.gameObject;
        holder.rankText = disc.Label("", new(19, Pal.White), 42);
        return holder.gameObject;
    }
}

/// <summary>A rank, written "#2".</summary>
public class TeamBattleTeamRankHolder : Component
{
    [Bound(Optional = true)] internal GameObject? noRankRoot;
    [Bound] internal GameObject rankRoot = null!;
    [Bound] internal Label rankText = null!;

    public void SetRankText(int rank)
    {
        // Zero or less leaves the old text standing, so hiding it is left to the roots:
        // SetRank(-1) turns rankRoot off, while SetTabRank(0, true) shows it with its earlier
        // text.
        if (rank > 0)
            rankText.Text = $"#{rank}";
    }

    public void SetRank(int rank) => SetTabRank(rank, rank > 0);

    /// <summary>Over the standings the two roots say whose rank it is.</summary>
    public void SetTabRank(int rank, bool isTeamTab)
    {
        rankRoot.SetActive(isTeamTab);
        noRankRoot.Live()?.SetActive(!isTeamTab);
        SetRankText(rank);
    }
}

/// <summary>The ribbon of a theme over its rewards.</summary>
public class TeamBattleRewardTitle : Component
{
    [Bound] internal Label rewardDescText = null!;

    public Label RewardDescText => rewardDescText;

    [Template("reward_title_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match.Event);

    [Template("reward_title_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff.Event);

    static GameObject Build(EventLook look)
    {
        // ChestTitle's result sits inside the ribbon, hence the step up to its parent before the
        // component is added.
        var title = ContestKit.ChestTitle(look).transform.Parent!.Add<TeamBattleRewardTitle>();
        title.rewardDescText = title.Words("", 34, look.Key).At(0, -110);
        return title.gameObject;
    }
}

/// <summary>Shows the currency of the current theme while it is on.</summary>
public class TeamBattleCollectIcon : Component
{
    [Bound(Optional = true)] internal Image? targetImage;
    [Bound(Optional = true)] internal SpriteView?[] targetRenderers = [];

    protected override void OnEnable()
    {
        // With nothing to paint, or no sprite for the theme, the object turns itself off; it must
        // be activated again for another try.
        var hasTargets = targetImage != null || targetRenderers.Length > 0;
        if (hasTargets && TeamEventThemeResource.GetSprite(TeamBattleHelper.CurrentThemeConfig.currencySpritePath) is { } sprite)
            SetSprite(sprite);
        else
            gameObject.SetActive(false);
    }

    /// <summary>
    /// Drops the sprite while hidden; OnEnable fetches it anew, which also picks up a theme that
    /// changed meanwhile.
    /// </summary>
    protected override void OnDisable() => SetSprite(null);

    public void SetSprite(Sprite? sprite)
    {
        targetImage.Live()?.Sprite = sprite;
        // Clearing keeps the size. Only the image is fitted to a new sprite; the renderers keep
        // their own dimensions.
        if (sprite is not null)
            targetImage.Live()?.SetNativeSize();
        foreach (var view in targetRenderers)
            view.Live()?.Sprite = sprite;
    }
}
