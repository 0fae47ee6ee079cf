/*
 * Offers a free continue when the moves run out, or passes by without an offer. The sign of
 * tryCount decides: OnWillEnter turns it into IsPassing and closes a passing popup by its name. If
 * the player accepts, GoOn saves that the offer is used and closes with the moves to add.
 */
namespace Orbolo;

/// <summary>Out of moves. The first time somebody fails he may go on for nothing; there is nothing to buy yet.</summary>
public class ContinuePopupHandler : PassingPopupHandler
{
    /// <param name="tryCount">Below zero the next continue is free.</param>
    public sealed record Parameter(
        Data.Level level, int tryCount, int originMissionBubble, int currentMissionBubble, string levelInfo, GameMode mode, bool isRestored, bool wasFreeContinue);

    public sealed record ContinuePopupResultParam(int AddMove, string Reason, int UsedCoin, string TXId);

    /// <summary>
    /// Used for both the result and the text on the popup, so the promise and the gift can't
    /// differ.
    /// </summary>
    const int FreeMoves = 5;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        // A tryCount of -1 shows the offer; 0 or more passes. It is set before the base call so
        // that the base class finds it decided.
        IsPassing = ((Parameter)param!).tryCount >= 0;
        base.OnWillEnter(param);
        if (IsPassing)
            Scene.CloseByNamePopup("ContinuePopup");
        return ZelqResult.Success;
    }

    internal void GoOn()
    {
        // Saved before closing, so the offer is already marked as used when the caller gets its
        // result.
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        Root.Data.userdata.SaveContext();
        Scene.CloseImmediate(new ContinuePopupResultParam(FreeMoves, "ADDFIVEMOVE_FREE", 0, ""));
    }

    [Template("ContinuePopup")]
    static GameObject Build() => PopupFrame.Build<ContinuePopupHandler>("Out of moves!", new(600, 520), (popup, body) =>
    {
        body.Icon("icon_bubblecount_L", 120).At(0, 110);
        body.Label($"Take {FreeMoves} more moves", TextLook.Heading).At(0, 8);
        body.Label("This one is on us.", TextLook.Body).At(0, -40);
        body.MainButton("Play on").At(0, -148).OnClick(popup.GoOn);
    });
}
