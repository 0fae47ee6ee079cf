namespace Orbolo.Tests.Replies;

/// <summary>
/// Whatever the server has booked reaches the player once, and what it hasn't stays with him. Each test is a row of one table: see
/// <see cref="CallTableTests"/>.
/// </summary>
public abstract class ReplyJourney : TeamPlayerJourney
{
    const double LateSeconds = 5;

    /// <summary>
    /// Asks while the call is in trouble, starts the game again, and asks once more if that is still possible.
    /// </summary>
    /// <param name="ask">What the player does until the call is made.</param>
    /// <param name="canAsk">Whether the game still offers it after the restart.</param>
    protected void Ask(Trouble trouble, Action ask, Func<bool> canAsk)
    {
        Send(trouble, ask);
        ComeBack();
        Seconds(2);
        if (!canAsk())
            return;
        ask();
        Dismiss();
        ComeBack();
    }

    /// <summary>Asks while the call is in trouble, until it is over.</summary>
    protected void Send(Trouble trouble, Action ask)
    {
        var (call, fault) = trouble;
        var calls = Server.Calls(call);
        if (fault == Fault.ReplyLost)
            Server.LoseNextReply(call);
        else if (fault == Fault.RequestLost)
            Server.LoseNextRequest(call);
        else if (fault != Fault.None)
            Server.DelayNextReply(call, fault == Fault.ReplyLate ? LateSeconds : double.PositiveInfinity);

        ask();
        WaitUntil(() => Server.Calls(call) > calls || fault == Fault.RequestLost && !Server.HasTroubleAhead, $"{call} isn't called");
        if (fault == Fault.Killed)
            Kill();
        Seconds((float)LateSeconds + 1);
        Dismiss();
    }
}
