/*
 * Puts Tidy Mart in the lobby as a tile with a red dot, and decides what a tap opens. The cases
 * are tried in order: level too low, a leftover round, an intro not yet seen, and otherwise the
 * board.
 */
namespace Orbolo.TidyMart;

public class TidyMartBadgeInitializer() : RedDotInitializer(TidyMartManager.RootBadgePath);

/// <summary>Tidy Mart in the lobby. A round's first tap leads over its start popup.</summary>
public class TidyMartBanner : TokenRoundBanner
{
    public override IEventSeasonStatus SeasonStatus => TidyMartSeasonStatus.Instance;

    protected override TokenRoundManager Game => TidyMartManager.Instance;

    public override void OnClickBtn()
    {
        // This comes first, so a player below the level gets the start popup whatever the state of
        // the round.
        if (!Game.IsAvailableLevel)
            Scene.ShowPopup(nameof(TidyMartStartPopup));
        else if (Game.HasLeftoverRound)
            OpenLeftoverAsync(nameof(TidyMartPopup)).Forget();
        else if (!IsEndedMode && Game.IsEventAvailable && !TidyMartManager.Instance.UserData.isIntroShown)
            OpenWithStartPopupAsync().Forget();
        else
            Scene.ShowPopup(nameof(TidyMartPopup), null, OnBoardClosed);
    }

    [Template(nameof(TidyMartBanner))]
    static GameObject Build() => BannerKit.Build<TidyMartBanner>(new(BannerShape.Tile, KeyColour.Teal, "mart_hero"), (banner, view) =>
    {
        banner.Bind(view, TidyMartPopup.GloveIcon);
        view.RedDot<TidyMartBadgeInitializer>();
    });

    [SkipExecTimeCheck]
    async Task OpenWithStartPopupAsync()
    {
        await Scene.ShowAsync(nameof(TidyMartStartPopup)).Until(Alive);
        // Asked again after the start popup has closed, because the time may have run out while it
        // stood open; the board then stays shut.
        if (Game.IsTimerRunning)
            await Scene.ShowAsync(nameof(TidyMartPopup), null, OnBoardClosed);
    }
}
