namespace Orbolo.Tests;

/// <summary>Whatever is wrong with a saved text, the director comes to its end and the rest stays.</summary>
public class DamagedRecordsJourney : Journey
{
    const int Coins = 777;

    /// <summary>The wallet is locked with the device's id.</summary>
    static readonly string[] walletKeys = ["wallet_inventory", "DeviceUniqueId"];

    [Fact]
    public void Each_in_turn_may_be_garbage()
    {
        var keys = PlayAndQuit();
        var whole = Folder;
        foreach (var key in keys)
        {
            Folder = CopyOf(whole);
            StartWith("{\"garbage", key);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"version":7,"items":[1,2,3],"name":null}""")]
    public void All_at_once_may_be_empty_or_another_record(string damage) => StartWith(damage, PlayAndQuit());

    /// <summary>Answers with the keys of the texts that were saved.</summary>
    string[] PlayAndQuit()
    {
        Begin(new() { Level = 90, Coins = Coins });
        WinLevel();
        Quit();
        return [.. Preferences.Keys.Where(static key => Preferences.GetText(key) != "")];
    }

    void StartWith(string damage, params string[] keys)
    {
        Launch(saved: () => Array.ForEach(keys, key => Preferences.SetText(key, damage)));
        WaitUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, $"with \"{keys[0]}\" damaged the lobby doesn't come");
        Assert.True(Director.IsDirectorInit && PlayerInfo.HighestClearedLevelNumber == 90, keys[0]);
        Assert.True(keys.Any(walletKeys.Contains) || Wallet.GetItemCount("coin") >= Coins, keys[0]);
        // What is damaged may be logged.
        Forgive("");
    }
}
