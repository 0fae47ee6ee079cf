/*
 * Runs the merge board's page from opening to closing. OnWillEnter resets the page's state and
 * draws everything from the manager's record, and OnDidEnter then starts the lesson or the
 * last-chance bubble. Player input is held back by isBusy and by a running tutorial. OnWillLeave
 * settles the round's state and the music, while OnDidLeave releases the season's pictures once
 * the page has gone. If the record is replaced in between, FollowNewRecord draws it anew.
 */
namespace Orbolo.Merge;

/// <summary>The merge board's page. It closes with true when the player wants to play a level.</summary>
public partial class MergePopup : BasePopupHandler
{
    const float MusicFade = .5f;

    [Bound] internal CustomButton btnCollection = null!, btnGenerator = null!;
    [Bound] internal TimerHolder timer = null!, passTimer = null!;
    [Bound] internal Label txtCollectionCount = null!, txtCollectionBadge = null!, txtPassBadge = null!, txtSeedCount = null!;
    [Bound] internal GameObject collectionBadgeRoot = null!, passBadgeRoot = null!, seedBadgeRoot = null!;
    [Bound] internal MergeProgressBar progressBar = null!;
    [Bound] internal RectTransform dragLayer = null!, effectRoot = null!;
    [Bound] internal Image imgGenerator = null!;

    /// <summary>A discovery is being shown: the board takes no input, and can't be closed.</summary>
    internal bool isBusy;

    /// <summary>
    /// Both are settled on entry and stay as they are while the page is open: isLastChance even if
    /// the round changes, playingSeasonBgm until the lobby's music is restored.
    /// </summary>
    bool isLastChance, playingSeasonBgm;
    /// <summary>
    /// The manager's revision that the page last took account of.
    /// </summary>
    int shownRevision;
    string route = MergeLogHelper.RouteIcon;

    public override bool NeedSubCamera => true;

    public bool NeedsQuitConfirm => isLastChance && Manager.HasRemaining;

    static MergeManager Manager => MergeManager.Instance;

    static MergeUserData Record => Manager.UserData;

    static MergeBoard Board => Record.board;

    static MergeTheme Theme => MergeTheme.Current;

    public override bool CanEscape() => base.CanEscape() && !isBusy && !tutorialActive;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A season without music of its own leaves the current track playing, and RestoreLobbyBgm
        // then has nothing to undo.
        playingSeasonBgm = MergeSeasonInfo.Bgm.Length > 0;
        if (playingSeasonBgm)
            SoundWrapper.CrossFadeBGM(MergeSeasonInfo.Bgm, MusicFade, MusicFade);
        SetDragLayerTutorialSorting(raise: false);
        isBusy = false;
        noSeedTapCount = 0;
        hintIdleTimer = 0;
        selectedPos = null;
        isLastChance = Manager.IsExpiredWithRemaining;
        Manager.MarkBannerSeen();
        // Read after MarkBannerSeen, so that a revision raised by that call wouldn't pass for a
        // new record.
        shownRevision = Manager.Revision;

        RefreshTimer();
        ApplySeasonVisuals();
        FitBoardToScreen();
        EnsureSlots();
        RebuildBoard();
        RefreshSeedUI();
        RefreshBadges();
        progressBar.Refresh(Record, Theme, animated: false);
        ResetBundleBanner();
        ResetBundleCurtain();
        RefreshBundleBanner();
        coins.ResetCoinBar();
        // Must be set before the entry logs, which send it. Without a Param, or with a null Route,
        // the icon counts as the way in.
        route = (param as Param)?.Route ?? MergeLogHelper.RouteIcon;
        SendEntryLogs();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // The lesson isn't started in a last chance; there the bubble points at the generator,
        // provided that seeds are left.
        if (!isLastChance)
            StartTutorialIfNeeded();
        else if (Record.seed > 0)
            ShowGeneratorBubble(LocalizedStringFormatter.Format("Last Chance to use your {0}!", MergeKit.Seeds));
        PlaceWaitingOnOpen();
        ShowMissedPopupsAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        // Under the open board the round may go on again, or another may have begun.
        if (isLastChance && Manager.IsExpiredWithRemaining)
            Manager.MarkLastChanceShown();
        RestoreLobbyBgm();
        // A lesson still running when the page leaves is finished here, so tutorialActive can't
        // outlast the page through this path.
        if (tutorialActive)
            FinishTutorial();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        var result = base.OnDidLeave();
        // The pictures let go of the theme's sprites before the theme itself is released.
        ReleaseSeasonVisuals();
        MergeTheme.Release();
        return result;
    }

    public override void OnClickEscape()
    {
        // The haptic comes before the check, so it is felt even when the page refuses to close.
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (HandleEscapeKey && CanEscape())
            OnClickClose();
    }

    public override void OnClickClose()
    {
        // Checked here as well as in CanEscape, since a click on the close button needn't pass
        // through OnClickEscape.
        if (isBusy || tutorialActive)
            return;
        OnUserInput();
        MergeObjectView.CancelAnyPress();
        // The page stays open under the question; OnQuitConfirmClosed closes it if the answer is
        // yes.
        if (NeedsQuitConfirm)
        {
            Scene.ShowPopup(nameof(MergeQuitConfirmPopup), null, OnQuitConfirmClosed);
            return;
        }
        MergeLogHelper.SendExit();
        Close(wantsToPlay: false);
    }

    /// <summary>After the developers' panel has changed the record.</summary>
    public void CheatRefresh()
    {
        SetSelection(null);
        ShowRecord();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ReleaseBubbles();
        StopAllHints();
        DestroyDropGlow();
    }

    static void Close(bool wantsToPlay) => Scene.CloseByNamePopup(nameof(MergePopup), wantsToPlay);

    static void OnQuitConfirmClosed(object? answer)
    {
        // Only a true answer quits. Null, as well as false, keeps the board open.
        if (answer is not true)
            return;
        MergeLogHelper.SendQuit();
        Close(wantsToPlay: false);
    }

    /// <summary>
    /// At zero the badge is hidden, but its number is still written, so no old count is left in it.
    /// </summary>
    static void ShowBadge(GameObject badge, Label text, int count)
    {
        badge.SetActive(count > 0);
        text.SetNumber(count);
    }

    /// <summary>
    /// Draws everything that depends on the record, without animation: the jump to another record
    /// is no progress of the player's.
    /// </summary>
    void ShowRecord()
    {
        RefreshTimer();
        RebuildBoard();
        RefreshAfterPass();
        progressBar.Refresh(Record, Theme, animated: false);
    }

    /// <summary>The end of a round or a copy from the cloud can replace the record under the open board.</summary>
    void FollowNewRecord()
    {
        shownRevision = Manager.Revision;
        // Only when the objects differ are a press and the selection given up, as they may refer
        // to views that ShowRecord is about to release. If the board looks the same, the player's
        // hold on it goes on.
        if (!ViewsFitBoard())
        {
            MergeObjectView.CancelAnyPress();
            OnUserInput();
            SetSelection(null);
        }
        ShowRecord();
    }

    void SendEntryLogs()
    {
        // Worked out before openPending is cleared below. With joinLogged and openPending both
        // true, reading it later would give false, and the open log would be lost.
        var isOpenDue = !Record.joinLogged || Record.openPending;
        if (Record.openPending)
        {
            Record.openPending = false;
            // Saved before the logs go out, so a later entry doesn't count the same open again.
            Record.Save(dataSync: true);
        }
        MergeLogHelper.SendJoin();
        if (isOpenDue)
            MergeLogHelper.SendOpen(route);
        if (!Manager.IsTimerRunning)
            MergeLogHelper.SendEnd();
        if (isLastChance)
            MergeLogHelper.SendLastChance();
    }

    void RestoreLobbyBgm()
    {
        if (playingSeasonBgm)
            Director.BGMSetting(MusicFade, MusicFade);
        // Cleared so that a second call doesn't start the music change again.
        playingSeasonBgm = false;
    }

    void RefreshTimer()
    {
        timer.ShowRound();
        passTimer.ShowRound();
    }

    void RefreshSeedUI()
    {
        ShowSeedCount(GeneratorCount);
        seedBadgeRoot.SetActive(true);
        // An object waiting in the queue is shown in place of the generator, unless the rules
        // place to the nearest cell. With nothing waiting and no seeds the sprite is null, and
        // SetNative switches the image off.
        var waiting = Manager.Rules.NearestPlacement ? null : Board.NextQueued;
        imgGenerator.SetNative(waiting is { } next ? Theme.GetSprite(next) : Record.seed > 0 ? Theme.generatorIcon : null);
    }

    void ShowSeedCount(int count) => txtSeedCount.Text = count.ToString();

    void RefreshBadges()
    {
        ShowBadge(collectionBadgeRoot, txtCollectionBadge, Manager.UnclaimedCollectionRewardCount);
        ShowBadge(passBadgeRoot, txtPassBadge, Manager.UnclaimedPassRewardCount);
        txtCollectionCount.Text = string.Format("{0}/{1}", Manager.ClaimedCoinCount, MergeConfig.CollectionSlotCount);
    }

    /// <summary>
    /// The pass can hand out more than its own badge shows, so the seeds and the bundle banner are
    /// redrawn too.
    /// </summary>
    void RefreshAfterPass()
    {
        RefreshBadges();
        RefreshSeedUI();
        RefreshBundleBanner();
    }

    void OnClickInfo() => Open(nameof(MergeTutorialPopup));

    void OnClickCollection()
    {
        if (!isBusy)
            Open(nameof(MergeCollectionPopup), onClosed: _ => RefreshBadges());
    }

    void OnClickPass()
    {
        if (isBusy)
            return;
        Manager.MarkPassOpenedByUser();
        Open(nameof(MergePassPopup), onClosed: _ => RefreshAfterPass());
    }

    /// <param name="onClosed">Only called while the board is still there.</param>
    void Open(string popup, object? param = null, Action<object?>? onClosed = null)
    {
        OnUserInput();
        Scene.ShowPopup(popup, param, answer =>
        {
            if (this != null)
                onClosed?.Invoke(answer);
        });
    }

    public sealed class Param
    {
        /// <summary>How the player came, for the logs.</summary>
        public string? Route = MergeLogHelper.RouteIcon;
    }
}
