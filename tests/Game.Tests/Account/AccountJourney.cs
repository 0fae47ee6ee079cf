using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>A player who takes his progress from one computer to another.</summary>
public abstract class AccountJourney : Journey
{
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
