namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>What the battle's screens share.</summary>
static class TeamBattleKit
{
    /// <param name="Suffix">Ends the names of its templates.</param>
    public sealed record Look(string Suffix, EventLook Event, string Token);

    public static readonly Look
        Match = new("teammatch", new("Team Match", KeyColour.Orange, "teambattle_arena", "teambattle_hoop"), "icon_currency_teammatch"),
        Cookoff = new("cookoff", new("Team Cookoff", KeyColour.Teal, "teambattle_kitchen", "teambattle_pan"), "icon_currency_cookoff");

    public static Look Current => TeamBattleHelper.CurrentTheme == TeamBattleTheme.TeamCookoff ? Cookoff : Match;

    /// <summary>The zero vector stands for no place at all.</summary>
    public static bool IsNowhere(this Vector3 position) => position.LengthSquared() < 1e-10f;

    public static void IgnoreTaps(this GameObject root) =>
        root.AllInChildren<CanvasGraphic>(includeInactive: true).ForEach(static graphic => graphic.IsRaycastTarget = false);

    /// <summary>The root of a themed part, as large as what it is put in.</summary>
    public static T Part<T>() where T : Component, new() => GameObject.Rect(typeof(T).Name).rect.Fill().Add<T>();

    /// <summary>The points at the right end of a row.</summary>
    public static (Image Ground, Image Token, Label Count) RowPoints(this Component row)
    {
        var ground = row.Box("list_info_bg", 124, 48).At(-76, ListKit.FaceY, ChildAlign.MiddleRight).Named("Points");
        ground.IsRaycastTarget = false;
        return (ground, ground.Icon(Match.Token, 50).At(8, 0, ChildAlign.MiddleLeft), ground.Label("0", new(28, Pal.Ink), 80).At(15, 0));
    }

    /// <summary>The place of a row's reward, which takes the taps on it.</summary>
    public static CustomButton RowRewardArea(this Component row) =>
        row.Rect("Reward area", 84, 90).At(-206, ListKit.FaceY, ChildAlign.MiddleRight).AsTapArea();

    public static void PaintRow(Image bg, Image infoBg, Image currencyIcon, bool isMine)
    {
        bg.Sprite = SpriteCacheHelper.Get(isMine ? TeamBattleTeamListItem.MyTeamSpriteName : TeamBattleTeamListItem.OtherTeamSpriteName);
        infoBg.Sprite = SpriteCacheHelper.Get(isMine ? "list_info_bg_me" : "list_info_bg");
        TeamEventThemeResource.Apply(currencyIcon, TeamBattleHelper.CurrentThemeConfig.currencySpritePath);
    }

    public static Tint NameColour(bool isMine) => isMine ? ItemNameColor.MyNameColor : ItemNameColor.OtherNameColor;
}

public class TeamBattleBadgeInitializer() : RedDotInitializer(TeamBattleHelper.RootBadgePath);

public class TeamBattleTeamRewardBadgeInitializer() : RedDotInitializer(TeamBattleHelper.TeamRewardBadgePath);

public class TeamBattleContributionRewardBadgeInitializer() : RedDotInitializer(TeamBattleHelper.ContributionRewardBadgePath);
