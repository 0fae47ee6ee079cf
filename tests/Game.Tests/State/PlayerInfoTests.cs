/*
 * Checks what PlayerInfo keeps about a player and how its answers depend on it. Values are set
 * through its properties or straight in Preferences, and Restart makes it read them again. Several
 * properties answer something other than what was last set, and those rules are checked here.
 */
namespace Orbolo.Tests.State;

public class PlayerInfoTests : ClockTest
{
    [Fact]
    public void The_first_purchase_is_kept()
    {
        Assert.Null(PlayerInfo.FirstPurchaseTime);
        Now("2026-04-01 10:00");
        PlayerInfo.IsRich = true;
        Now("2026-04-02 10:00");
        PlayerInfo.IsRich = false;
        // Neither clearing the flag nor setting it to its own value touches the date; only an
        // explicit null below removes it.
        PlayerInfo.IsRich = PlayerInfo.IsRich;
        Assert.Equal(Date("2026-04-01 10:00"), PlayerInfo.FirstPurchaseTime);
        Restart();
        Assert.Equal((false, Date("2026-04-01 10:00")), (PlayerInfo.IsRich, PlayerInfo.FirstPurchaseTime));
        PlayerInfo.FirstPurchaseTime = null;
        Assert.Null(PlayerInfo.FirstPurchaseTime);
    }

    [Fact]
    public void Who_paid_has_the_rights_of_that_version()
    {
        // The version alone gives no rights while IsRich is false. Once it is true the same
        // version is enough, 2600.1.1 is too new, and a version that can't be read gives none and
        // is reported.
        PlayerInfo.VersionAtFirstBuy = "2600.1.0";
        Assert.False(PlayerInfo.IsRichAtLeast(new("2500.0.0")));
        PlayerInfo.IsRich = true;
        Assert.True(PlayerInfo.IsRichAtLeast(new("2600.1.0")));
        Assert.False(PlayerInfo.IsRichAtLeast(new("2600.1.1")));
        PlayerInfo.VersionAtFirstBuy = "unknown";
        Assert.False(PlayerInfo.IsRichAtLeast(new("2500.0.0")));
        ExpectFailure("IsRichAtLeast");
    }

    [Fact]
    public void Players_at_the_last_level_are_found_by_new_ones()
    {
        PlayerInfo.HighestClearedLevelNumber = 100;
        Assert.False(PlayerInfo.HasReachedUnlockAdLevel);
        PlayerInfo.Initialize(101);
        PlayerInfo.UpdateLastClearedLevelForMaxLevelUser(100);
        // Level 100 is not the last of 101, so the update writes nothing and the number stays 0.
        Assert.Equal((false, 0), (PlayerInfo.IsMaxLevel, PlayerInfo.LastClearedLevelOnUpdate));
        PlayerInfo.HighestClearedLevelNumber = 101;
        PlayerInfo.UpdateLastClearedLevelForMaxLevelUser(101);
        Assert.True(PlayerInfo.IsMaxLevel && PlayerInfo.HasReachedUnlockAdLevel);
        Assert.Equal(101, PlayerInfo.LastClearedLevelOnUpdate);
    }

    /// <summary>
    /// A stored number wins over the version: 1 is on and 2 is off. Without one the guide is on
    /// from 2616.1.0. "2616.1" stays below that, since System.Version ranks a missing third part
    /// under 0, and "old" counts as off without a report.
    /// </summary>
    [Theory]
    [InlineData("2616.0.9", null, false)]
    [InlineData("2616.1", null, false)]
    [InlineData("2616.1.0", null, true)]
    [InlineData("2617.0", null, true)]
    [InlineData("old", null, false)]
    [InlineData("2616.0.9", 1, true)]
    [InlineData("2616.1.0", 2, false)]
    public void The_landing_guide_is_on_for_who_came_with_it(string installed, int? stored, bool isOn)
    {
        Preferences.SetText("InstallVersion", installed);
        if (stored is { } value)
            Preferences.SetInt(PlayerInfo.LandingGuidePlayerPrefsKey, value);
        Restart();
        Assert.Equal(isOn, PlayerInfo.EnableLandingGuide);
    }

    [Fact]
    public void Symbols_for_colours_stay_off_while_they_cant_be_loaded()
    {
        var told = new List<bool>();
        PlayerInfo.onColorBlindValueChanged += told.Add;
        PlayerInfo.EnableColorBlind = false;
        PlayerInfo.EnableColorBlind = true;
        // Setting false first tells nobody, as nothing changed. The listener then hears true
        // although the property goes on to answer false.
        Assert.Equal([true], told);
        Assert.False(PlayerInfo.EnableColorBlind);
        ExpectFailure("ColorBlindBubbleAtlas");
        Assert.False(PlayerInfo.EnableColorBlind);
        // The player's wish stays stored even though the symbols can't be shown.
        Assert.Equal(1, Preferences.GetInt("ENABLE_COLOR_BLIND_MODE"));
    }

    [Fact]
    public void Developers_choices_dont_count_in_a_release()
    {
        // Setting them is allowed and does nothing visible: reading gives false.
        PlayerInfo.UseRemoteLevel = PlayerInfo.UseDummyVideo = true;
        Assert.False(PlayerInfo.UseRemoteLevel || PlayerInfo.UseDummyVideo);
        Assert.Equal("master", PlayerInfo.RemoteBranch);
    }
}
