using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>A player who takes his progress from one computer to another.</summary>
public abstract class AccountJourney : Journey
{
    protected string first = "", second = "";

    protected const string Friends = "Sign in with a friends account", Game = "Sign in with a game account";
    protected const string KeepServer = "Keep server", KeepCurrent = "Keep current";

    protected static int Coins => Wallet.GetItemCount("coin");

    protected static int Level => PlayerInfo.HighestClearedLevelNumber;

    /// <summary>Returns when the sign-in's popup is gone, or when it has a question.</summary>
    protected void SignIn(string account = Game)
    {
        Scene.ShowPopup(SaveYourProgressPopupHandler.PopupName);
        Tap(account);
    }

    protected void SignInFirst(string account = Game)
    {
        SignIn(account);
        WaitUntil(static () => Active<SaveYourProgressPopupHandler>().Count == 0, "the first sign-in doesn't end", 90);
    }

    protected void Choose(string choice)
    {
        WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count > 0, "the two copies aren't shown", 90);
        Tap(choice);
        Tap("Confirm");
        WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count == 0, "the sync doesn't end");
        Seconds(2);
        Dismiss();
    }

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
        WaitUntil(static () => SorvanicHelper.IsSyncInitialized || Scene.CurrentPopup.Live() is SyncInProgressPopupHandler,
            "the sync doesn't end", 90);
        if (!SorvanicHelper.IsSyncInitialized)
            Choose(choice);
        Sync();
    }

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
