/*
 * Plays the game through the steps of Journey and compares the player's progress, the level on the
 * play page and its remaining count with fixed expectations. Each test opens its own game with
 * Begin, and later steps build on the state that earlier ones left behind.
 */
namespace Orbolo.Tests;

public class FirstStepsJourney : Journey
{
    [Fact]
    public void A_new_player_plays_three_levels_is_killed_in_the_fourth_and_loses_it()
    {
        Begin();
        Shoot();
        DismissUntil<ClearPopupHandler>();
        Picture("first-clear");
        LeaveLevel();
        WinLevel();
        WinLevel();
        Assert.Equal(3, PlayerInfo.HighestClearedLevelNumber);

        Shoot(2);
        // Read after two shots and before the kill, so the comparison below fails if level 4
        // starts afresh instead of going on where it was.
        var left = PlayPage.puzzleCtrl.remainCount;
        Kill();
        StartLevel();
        Picture("after-kill");
        Assert.Equal((4, left), (PlayPage.Currentlevel.levelNumber, PlayPage.puzzleCtrl.remainCount));

        LoseLevel();
        Restart();
        // Read after a restart, so both numbers must have been saved: the loss adds one retry and
        // leaves level 3 the highest cleared.
        Assert.Equal((3, 1), (PlayerInfo.HighestClearedLevelNumber, UserLevelData.GetReTryCount(4)));
    }

    [Fact]
    public void A_made_player_has_his_level_and_wallet_and_can_use_a_gamepad()
    {
        Begin(new() { Level = 12, Coins = 777, Items = { ["fire"] = 4 } });
        Assert.Equal((777, 4), (Wallet.GetItemCount("coin"), Wallet.GetItemCount("fire")));
        StartLevel();
        Back();
        ByGamepad = true;
        Tap("Play on");
        Settle();
        Assert.Equal((12, 0), (PlayPage.Currentlevel.levelNumber, PopupUtility.GetPopupStackCount()));
    }

    [Fact]
    public void By_gamepad_he_can_also_leave()
    {
        Begin(new() { Level = 12 });
        ByGamepad = true;
        Back();
        WaitFor<ExitPopupHandler>();
        Settle();
        Back();
        WaitUntil(static () => Active<ExitPopupHandler>().Count == 0, "the question stays");
    }
}
