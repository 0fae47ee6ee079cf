/*
 * Puts another save in place with SaveExternalDataToClient while something of the old one is still
 * going on: popups, a pack being opened, a level in play or an event round. Each test then checks
 * that nothing begun before reaches the new save, or that the lobby still works. CopyWith makes
 * the new save with its own levels and coins, so a stray reward or a booked level shows as a
 * difference from those numbers.
 */
using Orbolo.Merge;
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>Another save takes the place of the one with which something was begun.</summary>
public class ReplacedSaveJourney : AccountJourney
{
    [Fact]
    public void Popups_and_those_that_wait_end_without_telling_who_opened_them()
    {
        Begin(new() { Level = 12, Coins = 700 });
        var told = new List<string>();
        Scene.ShowPopup("SettingPopup", null, _ => told.Add("open"));
        Scene.QueuePopup("ExitPopup", null, _ => told.Add("waiting"));
        // Four ways to wait for a popup: a callback on an open one, a callback on a queued one, a
        // task, and a task with an outcome. The callbacks must stay silent, and the tasks must
        // still end, or their callers would wait forever.
        var awaited = Scene.ShowAsync("ExitPopup");
        var outcome = PopupUtility.QueueWithOutcomeAsync("ExitPopup");
        Seconds(2);
        // Closed just before the change, so its callback is due but mustn't run any more.
        Scene.CloseImmediate("its answer is still on the way");
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 40, coins: 5000)));

        Assert.Null(Scene.CurrentPopup);
        Seconds(2);
        Assert.Equal((40, 5000), (Level, Coins));
        Assert.Empty(told);
        Assert.True(awaited.IsCanceled);
        Assert.Equal(PopupOutcome.Aborted, outcome.Result.Outcome);
        Dismiss();
        Tap("Play");
        WaitFor<ReadyPopup>();
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(8), InlineData(16)]
    public void A_popup_that_comes_or_goes_just_then_leaves_no_lock(int frames)
    {
        Begin(new() { Level = 12, Coins = 700 });
        Scene.ShowPopup("SettingPopup");
        // The different counts let the change fall at several points of the popup's opening, and
        // below of its closing.
        Frame(frames);
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 20, coins: 60)));
        Settle();
        Assert.Null(Scene.CurrentPopup);

        // A callback that ran after the change would leave 5001 coins instead of 5000.
        Scene.ShowPopup("SettingPopup", null, static _ => Wallet.Gain("coin", 1, "journey"));
        Settle();
        Scene.CloseImmediate();
        Frame(frames);
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 40, coins: 5000)));
        Settle();
        Assert.Equal((40, 5000), (Level, Coins));
        Dismiss();
        StartLevel();
    }

    [Fact]
    public void A_pack_that_is_opening_leaves_the_lobby_free()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        Assert.True(CollectionPackInbox.Grant("badgepack_standard", 1, "test"));
        Quit();
        StartUndisturbed();
        DismissUntil<CollectionPackRewardPopup>();
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 50, coins: 5000)));
        // The save was put in place directly, without a sign-in, so the test announces the login
        // itself.
        LoginManager.TellLoggedIn(didOverwriteFromServer: true);
        Dismiss();
        StartLevel();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_that_is_open_is_left_and_not_booked(bool isCleared)
    {
        Begin(new() { Level = 12, Coins = 700 });
        if (isCleared)
            ClearLevel();
        else
            Shoot(2);
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 40, coins: 5000)));
        Assert.False(LevelNavigatorController.Instance.IsNeedToMove);
        // The old level is cleared after the change, and this win mustn't count for the new save.
        if (!isCleared)
            PlayPage.CheatClear();
        WaitUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, "the level stays open");
        Dismiss();
        Assert.Equal((40, 5000), (Level, Coins));
        // Level 41 is the next one in the new save; a win booked from the old level would show up
        // here or as 41 cleared levels.
        Assert.Equal(0, UserLevelData.GetStarCount(41));
        Restart();
        Assert.True(Scene.IsInLevelScene);
        Assert.Equal((40, 5000), (Level, Coins));
        // Wins in the new save count again: 40 becomes 41.
        WinLevel();
        Assert.Equal(41, Level);
    }

    [Fact]
    public void A_round_that_a_wrong_clock_has_left_belongs_to_the_save()
    {
        Begin(new() { Level = 90, Date = "2027-03-16 12:00", Items = { [MergeConfig.PassItemId] = 1 } });
        Pass(days: 7);
        MergeManager.Instance.MarkLastChanceShown();
        // The round must be settled under the old save before the change, so that there is
        // something that could be left over.
        Assert.NotNull(MergeManager.Instance.SettleOnClose());
        Assert.True(SorvanicHelper.SaveExternalDataToClient(CopyWith(clearedLevels: 95, coins: 60)));
        Settle();
        // Sets the clock back to the day on which the round ran; the pass paid for in the old save
        // mustn't come back with it.
        Pass(days: -7);
        Restart();
        Assert.False(MergeManager.Instance.UserData.hasPaidPass);
    }
}
