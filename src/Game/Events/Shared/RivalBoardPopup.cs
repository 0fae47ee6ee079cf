namespace Orbolo;

/// <summary>
/// The page of a board of rivals. It says so when the server can't be reached,
/// and closing it after the end claims the result.
/// </summary>
public abstract partial class RivalBoardPopup : BasePopupHandler
{
    const string NoConnectionInProgress = "Please check your internet connection.";
    const string NoConnectionInEnd = "Connect to the internet to check your final rank";

    [Bound] internal GameObject noConnectObj = null!;
    [Bound] internal Label noConnectText = null!;

    /// <summary>As it was when the page opened.</summary>
    protected bool isConnected;

    bool isClaimingFinalReward;

    public override bool HandleEscapeKey => !isPlayingEnterSequence;

    public override bool NeedSubCamera => true;

    protected abstract string PageName { get; }

    protected abstract bool HasEnded { get; }

    protected abstract IRivalRound Round { get; }

    protected abstract LocalDummyEventTableView Board { get; }

    public void OnClickContinue() => ClaimFinalRewardAsync().Forget();

    public override void OnClickClose()
    {
        if (!TryHandleCloseByClaim())
            base.OnClickClose();
    }

    public override void OnClickEscape()
    {
        if (HandleEscapeKey && CanEscape() && !TryHandleCloseByClaim())
            base.OnClickEscape();
    }

    public override void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape() && !TryHandleCloseByClaim())
            base.OnClickOutside();
    }

    /// <summary>Grants and shows the result. Answers what the page is to close with.</summary>
    protected abstract Task<object?> ClaimAsync();

    /// <summary>Puts the notice that replaces the board without a connection, and the shield of the first lesson.</summary>
    protected void BuildBoardCovers(RectTransform area)
    {
        tutorial1Blocker = area.Rect("Shield").Fill().Off().Add<Image>().Tinted(Tint.Clear).gameObject;
        (var notice, noConnectText) = area.OfflineNotice("");
        noConnectObj = notice.Off().gameObject;
    }

    /// <summary>Shows the board as it is now, or why there is none.</summary>
    protected void DrawBoard(bool isFinished)
    {
        Board.gameObject.SetActive(isConnected);
        noConnectObj.SetActive(!isConnected);
        if (!isConnected)
        {
            RtlTextHelper.SetText(
                noConnectText, ServerUnavailableNotice.GetOfflineMessage(isFinished ? NoConnectionInEnd : NoConnectionInProgress));
            return;
        }
        Round.RefreshIfOnline();
        Engine.Canvas.UpdateAll();
        Board.Refresh(true);
    }

    /// <summary>True when the page is not to close in the usual way.</summary>
    bool TryHandleCloseByClaim()
    {
        if (isPlayingEnterSequence)
            return true;
        if (!HasEnded)
            return isClaimingFinalReward;
        OnClickContinue();
        return true;
    }

    [SkipExecTimeCheck]
    async Task ClaimFinalRewardAsync()
    {
        if (isPlayingEnterSequence || isClaimingFinalReward)
            return;

        isClaimingFinalReward = true;
        try
        {
            object? answer = null;
            if (isConnected && Round.IsOnline)
                answer = await ClaimAsync();
            else if (isConnected)
                ServerUnavailableNotice.ShowEntryBlocked();
            if (this != null)
                Scene.CloseByNamePopup(PageName, answer);
        }
        finally
        {
            isClaimingFinalReward = false;
        }
    }
}
