using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>A player who takes his progress from one computer to another.</summary>
public abstract class AccountJourney : Journey
{
    protected string first = "", second = "";

    protected static int Coins => Wallet.GetItemCount("coin");

    protected static int Level => PlayerInfo.HighestClearedLevelNumber;

    /// <summary>Both computers hold the same copy, and the second one is on.</summary>
    protected void BeginOnBoth(int level = 12, int coins = 700, string date = "2027-03-10 12:00")
    {
        Begin(new() { Level = level, Coins = coins, Date = date });
        SignInFirst();
        first = Folder;
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        Choose(KeepServer);
        second = Folder;
        Assert.Equal((level - 1, coins), (Level, Coins));
    }

    protected void GoTo(string computer)
    {
        Quit();
        Folder = computer;
        StartUndisturbed();
    }

    /// <summary>What the start asks stays open.</summary>
    protected void StartUndisturbed()
    {
        Player = Player with { KeepsPopups = true };
        Start();
    }

    /// <summary>The start's sync is over, whatever it did.</summary>
    protected void Sync()
    {
        WaitUntil(static () => SorvanicHelper.IsSyncInitialized, "the sync doesn't end", 90);
        Seconds(1);
        Dismiss();
    }

    /// <summary>The same, when both copies may hold something new.</summary>
    protected void Sync(string choice)
    {
        WaitForSync();
        if (!SorvanicHelper.IsSyncInitialized)
            Choose(choice);
        Sync();
    }

    /// <summary>Until it is over, or asks.</summary>
    protected void WaitForSync() =>
        WaitUntil(static () => SorvanicHelper.IsSyncInitialized || Scene.CurrentPopup.Live() is SyncInProgressPopupHandler,
            "the sync doesn't end", 90);

    protected void Upload() => Seconds(35);

    protected static void Gain(int coins)
    {
        if (coins > 0)
            Wallet.Gain("coin", coins, "journey");
        else
            Wallet.Use("coin", -coins, "journey");
        Wallet.Save();
    }

    /// <summary>The copy of a player who has cleared so many levels.</summary>
    protected static Dictionary<string, string> CopyWith(int clearedLevels, int coins)
    {
        var copy = new Dictionary<string, string>(SorvanicHelper.SerializeAllClientData()!);
        copy["leveldata"] = copy["leveldata"].Replace(
            $"\"highest_cleared_level_number\":{Level}", $"\"highest_cleared_level_number\":{clearedLevels}");
        copy["wallet"] = copy["wallet"].Replace($"\"inventory/coin\":{Coins}", $"\"inventory/coin\":{coins}");
        return copy;
    }
}
