using Orbolo.Server;
using ZelqPlatform.Trovane;

namespace Orbolo.Journeys;

// What he is called, and the account that takes his progress to another computer.
partial class Journey
{
    protected const string FriendsAccount = "Sign in with a friends account", GameAccount = "Sign in with a game account";
    protected const string KeepServer = "Keep server", KeepCurrent = "Keep current";

    /// <summary>Answers the question that the first team or contest asks.</summary>
    protected void GiveName(string name = "Mira")
    {
        WaitFor<InputNamePopup>();
        Type(name);
        Tap("OK");
    }

    /// <summary>If he is asked for one.</summary>
    protected void TakeName(string name = "Mira")
    {
        Seconds(.5f);
        if (Scene.CurrentPopup is InputNamePopup)
            GiveName(name);
    }

    /// <summary>A known account then asks which copy stays: see <see cref="Choose"/>.</summary>
    protected void SignIn(string account = GameAccount)
    {
        Scene.ShowPopup(SaveYourProgressPopupHandler.PopupName);
        Tap(account);
    }

    /// <summary>The account is new, and takes his progress.</summary>
    protected void SignInFirst(string account = GameAccount)
    {
        SignIn(account);
        WaitUntil(static () => Active<SaveYourProgressPopupHandler>().Count == 0, "the first sign-in doesn't end", 90);
    }

    /// <summary>Goes on with one of the two copies of his progress.</summary>
    protected void Choose(string choice)
    {
        WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count > 0, "the two copies aren't shown", 90);
        Tap(choice);
        Tap("Confirm");
        WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count == 0, "the sync doesn't end");
        Seconds(2);
        Dismiss();
    }

    /// <summary>A number that other players see of him.</summary>
    protected int Published(string key)
    {
        Document? published = null;
        Server.Core.Transact(() => { published = Server.Core.Get<Documents>().Find(TrovaneHelper.UserId!); });
        return published!.Ints[key];
    }
}
