/*
 * Introduces the round, or shows a locked state when it can't be played yet. OnWillEnter fills the
 * frame and asks lockedStateRoot which case applies. The answer is kept in isLocked and decides
 * both what gets recorded and the result on closing.
 */
namespace Orbolo.Merge;

/// <summary>A round begins, or tells from which level it can be played. Closes with true when the board may open.</summary>
public class MergeStartPopup : BasePopupHandler
{
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal MergeTitle title = null!;
    [Bound] internal Label txtBody = null!, txtDesc = null!;
    [Bound] internal Image illust = null!, scenery = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    bool isLocked;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var manager = MergeManager.Instance;
        MergeSeasonAssets.ApplyImage(illust, MergeSeasonInfo.StartIllustImage);
        MergeSeasonAssets.ApplyImage(scenery, MergeTheme.Current.topBgImage);
        title.Apply(null);
        txtBody.Write(MergeSeasonInfo.StartHeadline, MergeKit.Text(MergeSeasonInfo.EventName));
        txtDesc.Write(MergeSeasonInfo.StartDesc);
        timer.SetTimer(TimerKeys.Merge);
        isLocked = lockedStateRoot.ShowFor(manager);
        // A locked showing ends before the marks below, so it doesn't use up the one-time start
        // popup or count the banner as seen.
        if (isLocked)
            return ZelqResult.Success;
        manager.MarkOnce(ref manager.UserData.startPopupShown);
        manager.MarkBannerSeen();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        // Balances the ApplyImage call for the illustration in OnWillEnter, and waits until the
        // popup has left so that the picture doesn't vanish on screen.
        MergeSeasonAssets.ReleaseImage(illust);
        return base.OnDidLeave();
    }

    /// <summary>
    /// The result depends on the lock, not on the button: when unlocked, the close button, Play and
    /// a tap outside all give true and let the board open.
    /// </summary>
    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(MergeStartPopup), !isLocked);

    public void OnClickPlay() => OnClickClose();

    public override void OnClickOutside()
    {
        // A tap outside follows the same rules as escape, so whatever blocks the one blocks the
        // other.
        if (HandleClickOutside && CanEscape())
            OnClickClose();
    }

    [Template(nameof(MergeStartPopup))]
    static GameObject Build() => EventFrame.Start<MergeStartPopup>(MergeLooks.Look, "", (popup, start) =>
    {
        popup.illust = start.Illustration();
        popup.scenery = start.Scenery();
        // The frame's own title makes room for the MergeTitle built on the next line.
        start.Title.Off();
        popup.title = MergeTitle.Build(start.Panel).FromTop(0, 4);
        popup.timer = start.Timer().EndsInvitation();
        popup.txtBody = start.Message.Label("", TextLook.Heading, 540).At(0, 34);
        popup.txtDesc = start.Message.Label("", TextLook.Body, 540, lines: 2).At(0, -28);
        start.Info().OnClick(popup.OnClickInfo);
        start.Button.OnClick(popup.OnClickPlay);
        start.TakeClose().OnClick(popup.OnClickClose);
        popup.lockedStateRoot = LockedStart.Build(start);
    });

    void OnClickInfo() => Scene.ShowPopup(nameof(MergeTutorialPopup));
}
