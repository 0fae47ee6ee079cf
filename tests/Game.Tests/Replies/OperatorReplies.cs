/*
 * Checks that two gifts sent while the game runs, boosters and a badge, arrive exactly once when
 * they are accepted after a restart, whatever happens to the call.
 */
using ZelqPlatform.Trovane;

namespace Orbolo.Tests.Replies;

public class OperatorReplies : ReplyJourney
{
    [Theory, Asks("/gifts/ReceiveMultipleItems")]
    public void A_gift_of_the_operator(Trouble trouble)
    {
        Begin(AlbumPlayer.With(static _ => 0) with { Items = new() { ["lightning"] = 0 }, KeepsPopups = true });
        WaitUntil(() => TrovaneHelper.IsReady, "no login");
        Dismiss();
        Server.Operate("gift", "all", "lightning", "7");
        // For the badge the last argument is its number, not an amount: "5" gives one copy of
        // badge 5.
        Server.Operate("gift", "all", CollectionYulmarCommands.BadgeId, "5");
        Restart();
        Ask(trouble, Accept, canAsk: static () => false);
        Assert.Equal((7, 1), (Count("lightning"), CollectionManager.Data.GetOwned(5)));
    }

    void Accept()
    {
        DismissUntil<YulmarPopup>();
        Tap("OK");
    }
}
