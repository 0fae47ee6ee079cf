/*
 * Brings the game to one state of the WipeUp event for each name in a Screen attribute. Show
 * begins a game and opens a popup without joining, while Open goes through Join, which begins a
 * game, joins and moves the player to a floor, before it opens the main popup. The event's state
 * lives in the shared WipeUpManager.Instance, so Begin has to run before anything touches Climb.
 */
namespace Orbolo.Screens;

sealed class WipeUpScreens : Journey
{
    const string SpringDay = "2027-03-16 12:00", WinterDay = "2026-12-08 12:00";

    static WipeUpManager Climb => WipeUpManager.Instance;

    [Screen("wipe-start")]
    internal void SeasonStart() => Show(nameof(WipeUpStartPopup));

    [Screen("wipe-start-locked")]
    internal void Locked() => Show(nameof(WipeUpStartPopup), level: 40);

    [Screen("wipe-help")]
    internal void Help() => Show(nameof(WipeUpTutorialPopup));

    [Screen("wipe-street")]
    internal void Street() => Open(0);

    [Screen("wipe-floor", InAllShapes = true)]
    internal void Floor() => Open(5);

    [Screen("wipe-wiping")]
    internal void Wiping()
    {
        Open(1);
        Tap("Claim");
        Seconds(.3f);
    }

    [Screen("wipe-snap")]
    internal void Snap()
    {
        Join(SpringDay, 3);
        Climb.CheatAddScore(6);
        // Comes after the score and before the failures, so that only the two failed levels are
        // newer than what was last seen.
        Climb.UpdateLastSeen();
        Climb.OnLevelFailed(true);
        Climb.OnLevelFailed(true);
        Scene.ShowPopup(nameof(WipeUpMainPopup));
        Seconds(1.3f);
    }

    [Screen("wipe-top-winter")]
    internal void Top() => Open(10, WinterDay);

    [Screen("wipe-all-claimed")]
    internal void AllClaimed()
    {
        Open(10);
        Tap("Clean");
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
    }

    /// <summary>
    /// Steps 1 to 10 may give the same item more than once. DistinctBy keeps the reward of the
    /// lowest step for each ItemId.
    /// </summary>
    [Screen("wipe-reward")]
    internal void Reward() => Show(nameof(WipeUpRewardPopup), new WipeUpRewardPopup.Param(
        [.. Enumerable.Range(1, 10).SelectMany(step => WipeUpManager.ResolveStepRewards(1, step)).DistinctBy(reward => reward.ItemId)],
        WipeUpRewardPopup.Kind.Completed, -1));

    [Screen("wipe-lobby-drop")]
    internal void Drop()
    {
        Join(SpringDay, 3);
        Climb.CheatAddScore(6);
        for (var rope = 0; rope < WipeUpConfig.MaxLifeRope; rope++)
            Climb.OnLevelFailed(true);
        Find<WipeUpBanner>().Redraw();
        Find<WipeUpBanner>().ShowRopeBreakGuidanceIfNeeded();
        Seconds(.6f);
    }

    void Show(string popup, object? param = null, int level = 55)
    {
        Begin(new() { Level = level, Date = SpringDay });
        Scene.ShowPopup(popup, param);
        Seconds(2.5f);
    }

    void Join(string date, int floor)
    {
        Begin(new() { Level = 55, Date = date });
        Climb.ConfirmJoin(false);
        Climb.UserData.firstViewVfxPlayed = true;
        // Floor 0 skips the jump and leaves the player where joining puts him.
        if (floor > 0)
            Climb.CheatJumpToStep(floor);
        Climb.UpdateLastSeen();
    }

    void Open(int floor, string date = SpringDay)
    {
        Join(date, floor);
        Scene.ShowPopup(nameof(WipeUpMainPopup));
        Seconds(1.8f);
    }
}
