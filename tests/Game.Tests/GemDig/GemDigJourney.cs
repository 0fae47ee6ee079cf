/*
 * Plays the gem dig event through its banner and popup: once from the lesson to the grand prize,
 * and once past the end of a round with pickaxes left over. The tests read the manager's user data
 * to choose tiles and check the results, and they take pictures on the way.
 */
namespace Orbolo.Tests.GemDig;

public class GemDigJourney : Journey
{
    const string RoundDay = "2027-03-09 12:00";

    static GemDigManager Dig => GemDigManager.Instance;

    [Fact]
    public void The_lesson_and_all_ten_cases_lead_to_the_grand_prize()
    {
        // Deleting the record makes the player new to the dig, so that the lesson comes.
        Begin(new() { Level = 42, Date = RoundDay, Saved = () => Preferences.Delete(GemDigUserData.PlayerPrefsKey) });
        Tap<GemDigBanner>();
        var page = WaitFor<GemDigPopup>();
        Tap(page.Tiles[0].GetButton());
        Seconds(1.5f);
        Picture("dig-lesson");
        // The tile's own canvas sorts apart from its parent, which lets the lesson lift it above
        // the rest.
        Assert.True(page.Tiles[0].GetButton().Get<Canvas>().Live()?.OverridesSorting);
        Tap(page.Tiles[1].GetButton());
        Seconds(.9f);
        Picture("dig-flight");
        Tap("Tap anywhere");
        See("Complete expedition cases");
        Tap("Tap anywhere");
        Seconds(.5f);
        Assert.Equal((0, true), (Dig.UserData.pickaxes, Dig.UserData.minerals![0].isDiscovered));

        Dig.CheatAddPickaxes(300);
        var rainbows = Wallet.GetItemCount("rainbow");
        for (var number = 1; number <= 10; number++)
        {
            Assert.Equal(number, Dig.UserData.currentStageCase);
            // Digs only where a gem lies, as read from the data, so each tap reveals a new part.
            // The case counts as claimed when its last gem is out.
            while (!Dig.UserData.IsClaimed(number))
            {
                var gem = Dig.UserData.minerals!.First(mineral => !mineral.isDiscovered);
                var tile = gem.Tiles(Dig.CurrentCase.BoardCols).First(index => !Dig.UserData.tileRevealed![index]);
                // Takes the picture just before the last tile of the last gem, when the board is
                // at its fullest.
                if (gem == Dig.UserData.minerals![^1] && tile == gem.Tiles(Dig.CurrentCase.BoardCols).Last())
                    Picture($"dig-case{number}");
                Tap(page.Tiles[tile].GetButton());
            }
            // No case follows the tenth; the reward chest opens instead.
            if (number < 10)
                WaitUntil(() => !page.isAnimating, "The next case doesn't come.");
        }
        WaitFor<RewardChestNewPopup>();
        Tap("Claim");
        DismissUntil<GemDigPopup>();
        Seconds(1);
        Picture("dig-done");
        Assert.Equal(rainbows + 2, Wallet.GetItemCount("rainbow"));
        Dismiss();
        Assert.Empty(Active<GemDigBanner>());
    }

    [Fact]
    public void Pickaxes_that_outlast_their_round_get_one_last_chance()
    {
        Begin(new() { Level = 42, Date = RoundDay });
        WinLevel();
        Dismiss();
        Assert.True(Dig.UserData.pickaxes > 0);
        Dig.CheatAddPickaxes(3);
        var held = Dig.UserData.pickaxes;
        // The second tap hits a tile that is already open and costs nothing, hence held - 1 after
        // the kill.
        Dig.OnTileTap(3, 3);
        Dig.OnTileTap(3, 3);
        // The position depends on the fixed random seed, so a change in how boards are drawn can
        // move it.
        Assert.Equal((3, 2), (Dig.UserData.minerals![0].startRow, Dig.UserData.minerals[0].startCol));
        var record = JsonWrapper.Serialize(Dig.UserData);
        // The compact form must give back the same record after a round trip.
        Assert.Equal(record, JsonWrapper.Serialize(GemDigCompactData.FromUserData(Dig.UserData).ToUserData()));
        Kill();
        Assert.Equal((held - 1, record), (Dig.UserData.pickaxes, JsonWrapper.Serialize(Dig.UserData)));
        Dismiss();

        // Three days later the round is over, but unused pickaxes keep it open as a leftover until
        // the player quits.
        Pass(days: 3);
        Dig.CheckTimer();
        Assert.True(Dig.HasLeftoverRound);
        Tap<GemDigBanner>();
        See("Last chance");
        Tap(WaitFor<GemDigPopup>().Tiles[0].GetButton());
        Seconds(.6f);
        Picture("dig-last");
        Assert.Equal((held - 2, true), (Dig.UserData.pickaxes, Dig.UserData.tileRevealed![0]));
        Back();
        WaitFor<GemDigExitConfirmPopup>();
        Picture("dig-quit");
        Tap("Quit");
        Dismiss();
        // Quitting the last chance deletes the round's data together with the remaining pickaxes.
        Assert.False(Dig.HasLeftoverRound || Dig.UserData.HasData);
    }
}
