/*
 * Puts the banner picture of a theme under this component and passes the rank and the grey state
 * on to it. Apply must come first, since SetRank and SetGrey act on the loaded instance and do
 * nothing without one. The templates at the end build the pictures that Apply creates by name.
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
        // The same theme keeps its instance, and with it the rank and grey state; another theme
        // brings a new instance, so both must be set again.
        if (instance != null && loadedTheme == theme)
            return;
        Destroy(instance);
        var path = TeamEventThemeProvider.Get(theme).bannerVisualPath;
        instance = string.IsNullOrEmpty(path) ? null : Templates.Get(path)?.Create(transform);
        RankHolder = instance.Live()?.GetInChildren<TeamBattleTeamRankHolder>(includeInactive: true);
        // Recorded even when nothing was created; the null instance still makes the next Apply try
        // again.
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
        // The disc starts off and shows once SetRank gets a rank above zero.
        var disc = holder.Box("badge_sky", 46, 32).At(32, 30).Named("Rank").Off();
        disc.IsRaycastTarget = false;
        holder.rankRoot = disc.gameObject;
        holder.rankText = disc.Label("", new(19, Pal.White), 42);
        return holder.gameObject;
    }
}
