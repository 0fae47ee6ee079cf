/*
 * Builds the lobby tile for Gem Dig and picks what a tap on it opens: a lock hint, a leftover
 * round or the usual board. The base banner gets the game and its season status through the
 * overrides, and Build fills in the bound views.
 */
namespace Orbolo;

public class GemDigBadgeInitializer() : RedDotInitializer(GemDigManager.RootBadgePath);

/// <summary>Gem Dig in the lobby.</summary>
public class GemDigBanner : TokenRoundBanner
{
    const string EntryPoint = "banner";

    [Bound] internal BannerLockHintBubble lockedHintBubble = null!;

    public override IEventSeasonStatus SeasonStatus => GemDigSeasonStatus.Instance;

    protected override TokenRoundManager Game => GemDigManager.Instance;

    public override void OnClickBtn()
    {
        // The lock is checked first, so below the unlock level a leftover round isn't opened
        // either.
        if (!Game.IsAvailableLevel)
            lockedHintBubble.Show(LiveOpsExposureHelper.GetUnlockAtLevelText(Game.UnlockLevel), 2);
        else if (Game.HasLeftoverRound)
            OpenLeftoverAsync(nameof(GemDigPopup), EntryPoint).Forget();
        else
            Scene.ShowPopup(nameof(GemDigPopup), EntryPoint, OnBoardClosed);
    }

    [Template(nameof(GemDigBanner))]
    static GameObject Build() => BannerKit.Build<GemDigBanner>(new(BannerShape.Tile, KeyColour.Sky, "dig_hero"), (banner, view) =>
    {
        banner.Bind(view, GemDigPopup.PickaxeIcon);
        banner.lockedHintBubble = view.LockHint(BannerSide.Right);
        view.RedDot<GemDigBadgeInitializer>();
    });
}
