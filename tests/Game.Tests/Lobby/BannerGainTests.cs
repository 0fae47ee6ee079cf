/*
 * Tests the player that shows gains on the lobby's banners one after another: their order, what
 * happens when a level is started midway, and the limit of the piggy bank. Steps made by Step
 * write their names into done, which the tests compare with the expected sequence.
 */
namespace Orbolo.Tests;

public class BannerGainTests : GameTest
{
    readonly List<string> done = [];

    /// <summary>
    /// Passes the two columns, by which InScreenOrder sorts, and null for everything else.
    /// </summary>
    static LobbyBannerGainPlayer Player(Transform? left = null, Transform? right = null) =>
        new(null, left, right, null, null, null, null, null, null, null, null, null, null, null, null, null, null, null, null, null, null,
            null);

    /// <summary>
    /// Notes whether the step was shown or merely committed, then runs the extra action. The task
    /// it returns is already finished, so a whole run ends within the call to PlayAsync.
    /// </summary>
    LobbyBannerGainPlayer.Step Step(string name, Action? then = null, Component? banner = null) => new(banner, isShown =>
    {
        done.Add(name + (isShown ? " shown" : " committed"));
        then?.Invoke();
        return Task.FromResult(false);
    });

    [Fact]
    public void A_level_that_is_started_midway_commits_each_other_gain_once()
    {
        using var leaving = new CancellationTokenSource();
        // Step b cancels while it is being shown and still counts as shown. The steps after it are
        // committed without being shown, so no gain is lost or counted twice.
        var run = Player().PlayAsync([Step("a"), Step("b", leaving.Cancel), Step("c"), Step("d")], leaving.Token, null);
        Assert.True(run.IsCompletedSuccessfully);
        Assert.Equal(["a shown", "b shown", "c committed", "d committed"], done);
    }

    [Fact]
    public void Gains_go_row_by_row_and_pass_over_hidden_banners()
    {
        var left = GameObject.Rect("Left").rect;
        var right = GameObject.Rect("Right").rect;
        // Given out of order on purpose. Each row goes left before right, a banner in neither
        // column comes last, and the hidden one is passed over without taking up a row. "right 1"
        // counts as the second row although it sits inside a drawer.
        LobbyBannerGainPlayer.Step[] steps =
        [
            Step("beside", banner: GameObject.Rect("Beside").rect),
            Step("right 0", banner: right.Rect("")),
            Step("right 1", banner: right.Rect("Drawer").Rect("")),
            Step("hidden", banner: left.Rect("").Off()),
            Step("left 0", banner: left.Rect("")),
            Step("left 1", banner: left.Rect("")),
        ];
        var player = Player(left, right);
        player.PlayAsync(player.InScreenOrder(steps), default, null).Forget();
        Assert.Equal(["left 0 shown", "right 0 shown", "left 1 shown", "right 1 shown", "beside shown"], done);
    }

    [Fact]
    public void A_full_piggy_bank_shows_no_gain()
    {
        var icon = Templates.Create(nameof(PiggyBankIcon), GameObject.Rect("Lobby").rect)!.Get<PiggyBankIcon>()!;
        PiggyBankManager.Initialize();
        PiggyBankManager.SetCoin(PiggyBankManager.FullCoin - 50, dataSync: false);
        // Room is left for 50 coins: the first gain of 300 is cut to 50, the second to 0.
        Assert.Equal((50, 0), (icon.PiggyBankUpdate(300), icon.PiggyBankUpdate(300)));
        Assert.Equal((PiggyBankManager.FullCoin, PIGGYBANK_STATE.FULL_POPUP), (PiggyBankManager.GetCoin(), PiggyBankManager.State));
    }
}
