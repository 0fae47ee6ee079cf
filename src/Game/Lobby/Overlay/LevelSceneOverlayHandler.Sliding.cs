/*
 * Runs the overlay's slide as a chain of three tweens: hide, a short wait, and show, each started
 * when the one before it ends. HideOverlay is the entry point and acts according to which of them
 * is running; there is no separate call to show. An undisturbed round takes 0.25 + 0.1 + 0.25 =
 * 0.6 seconds. All three are linked to this object, and orgPositions holds the way back.
 */
namespace Orbolo;

// While the map moves the overlay slides out, and it comes back by itself.
partial class LevelSceneOverlayHandler
{
    const float HideDuration = 0.25f, WaitDuration = 0.1f;

    /// <summary>Beyond the left and the upper edge; their mirror images serve for the other two.</summary>
    [Bound] internal RectTransform leftHidePos = null!, topHidePos = null!;

    Tween hideSeq, waitSeq, showSeq;

    /// <summary>Where the parts stand when they show.</summary>
    Dictionary<RectTransform, Vector2>? orgPositions;

    /// <summary>
    /// Set when the bottom parts leave and cleared only when a show has finished, so a show that is
    /// cut short doesn't lose them.
    /// </summary>
    bool isBottomHidden;

    public bool IsOverlayAtRest => !IsRunning(hideSeq) && !IsRunning(waitSeq) && !IsRunning(showSeq);

    RectTransform[] UpperParts => field ??=
        [
            leftBannerTf, rightBannerTf, coin.RectTf, topLeftRt, (RectTransform)collectEventBanner.transform,
            settingButtonTf, dictionaryButtonTf,
        ];

    RectTransform[] BottomParts => field ??= [playButton, bottomShadow, bottomTabUI];

    static bool IsRunning(Tween tween) => tween.IsActive && tween.IsPlaying;

    /// <param name="withBottom">The play button and the tabs go too.</param>
    public ZelqResult HideOverlay(bool withBottom)
    {
        // A hide under way is left to finish. During the wait a new call starts the wait over, so
        // the overlay stays away while calls keep coming. A running show is stopped, and the parts
        // turn back from where they are.
        if (IsRunning(hideSeq))
            return ZelqResult.Success;
        if (IsRunning(waitSeq))
            return WaitAndShow(withBottom);
        showSeq.Kill();
        return AnimateHide(withBottom);
    }

    ZelqResult AnimateHide(bool withBottom)
    {
        seasonWeekendGroup.Live()?.Collapse(true);
        levelClearThreeChoiceGroup.Live()?.Collapse(true);
        goldenPiggyGroup.Live()?.Collapse(true);
        BannerTextBubble.HideIdleNow();
        // Taken once, at the first hide, while the parts still stand at home. Taking it again
        // during a slide would make a halfway position the new home.
        orgPositions ??= UpperParts.Concat(BottomParts).ToDictionary(part => part, part => part.AnchoredPosition);

        var left = leftHidePos.LocalPosition.X;
        var top = topHidePos.LocalPosition.Y;
        hideSeq.Kill();
        hideSeq = Tween.Sequence().LinkTo(this)
            .Join(Tween.MoveLocalX(leftBannerTf, left, HideDuration))
            .Join(Tween.MoveLocalX(rightBannerTf, -left, HideDuration))
            .Join(Tween.MoveLocalX(coin, -left, HideDuration))
            .Join(Tween.MoveLocalX(topLeftRt, left, HideDuration))
            .Join(Tween.MoveLocalY(collectEventBanner, top, HideDuration))
            .Join(Tween.MoveLocalX(settingButtonTf, -left, HideDuration))
            .Join(Tween.MoveLocalX(dictionaryButtonTf, -left, HideDuration))
            .OnComplete(() => WaitAndShow(withBottom));
        if (!withBottom)
            return ZelqResult.Success;

        isBottomHidden = true;
        hideSeq
            .Join(Tween.MoveLocalY(playButton, -top, HideDuration))
            .Join(Tween.MoveAnchoredY(bottomShadow, orgPositions[bottomShadow].Y - bottomShadow.Size.Y, HideDuration))
            .Join(Tween.MoveLocalY(bottomTabUI, -top, HideDuration));
        return ZelqResult.Success;
    }

    ZelqResult WaitAndShow(bool withBottom)
    {
        waitSeq.Kill();
        // The wait ignores the time scale, so a slowed or paused game doesn't stretch it.
        waitSeq = Tween.Call(WaitDuration, () => AnimateShow(withBottom)).Unscaled().LinkTo(this);
        return ZelqResult.Success;
    }

    ZelqResult AnimateShow(bool withBottom)
    {
        showSeq.Kill();
        showSeq = Tween.Sequence().LinkTo(this).OnComplete(OnShown);
        // If a hide with the bottom is followed by one without it before the show is done,
        // withBottom is false here, but isBottomHidden still brings the bottom back.
        foreach (var part in withBottom || isBottomHidden ? UpperParts.Concat(BottomParts) : UpperParts)
            showSeq.Join(Tween.MoveAnchored(part, orgPositions![part], HideDuration));
        return ZelqResult.Success;
    }

    void OnShown()
    {
        isBottomHidden = false;
        Layout.Rebuild(upInfoTr);
    }
}
