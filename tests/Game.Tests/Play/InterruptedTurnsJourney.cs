using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

public class InterruptedTurnsJourney : InterruptedTurns
{
    public static readonly TheoryData<string> AllTurns = [.. Turns];

    [Theory]
    [MemberData(nameof(AllTurns))]
    public void Whenever_the_game_ends_board_and_goods_come_back_from_the_same_turn(string turn)
    {
        BeginWithEverything();
        Interrupt(turn);
        Assert.True(Ends > 0);
        TestContext.Current.TestOutputHelper!.WriteLine($"{turn}: {Ends} ends, {PreferencesWritten} written");
        if (turn == "plain")
            Assert.Equal(0, PreferencesWritten);
    }

    [Fact]
    public void A_level_that_was_taken_up_pays_each_event_as_if_nobody_had_left()
    {
        BeginWithEverything(hasServer: false);
        ShootItem("fire");
        ShootItem("beam");
        var left = CopyOf(Folder);
        ClearLevel();
        var paid = Records();

        Quit();
        Folder = left;
        Start();
        ClearLevel();
        Assert.Equal("", string.Join("\n", Records().Except(paid).Select(record => $"{record}\nnot {paid[record.Key]}")));
    }

    /// <summary>Without the market's shelves, which are filled anew until he plays there, and the count of starts.</summary>
    static Dictionary<string, string> Records() =>
        SorvanicHelper.Converters.Where(static converter => converter.Key is not ("tidy_mart" or "player_profile_data"))
            .ToDictionary(converter => converter.Key, converter => converter.LoadFromClient(-1)!.ToJsonStr());
}
