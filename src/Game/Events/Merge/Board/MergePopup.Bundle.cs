/*
 * Offers the daily bundle on a sliding banner and plays the gain after a purchase.
 * ResetBundleBanner has to run first, as it records the home position without which
 * RefreshBundleBanner does nothing. OnBundlePopupClosed then either refreshes the seed display or
 * starts PlayBundleGainAsync, which holds back the new count while a sack flies to the generator
 * and then counts up to it.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// The daily bundle slides in when the seeds run out.
public partial class MergePopup
{
    [Bound] internal CustomButton btnBundle = null!;
    [Bound] internal Image bundleCurtain = null!;

    /// <summary>
    /// Alpha and position as they were built, read once at the first reset, since the tweens later
    /// change the live values.
    /// </summary>
    float? bundleCurtainAlpha;
    Vector2? bundleBannerPos;
    bool bundleBannerShown;

    void ResetBundleBanner()
    {
        bundleBannerPos ??= btnBundle.RectTf.AnchoredPosition;
        Tweens.Kill(btnBundle.RectTf);
        btnBundle.RectTf.AnchoredPosition = bundleBannerPos.Value;
        btnBundle.Shown(false);
        bundleBannerShown = false;
    }

    void ResetBundleCurtain()
    {
        bundleCurtainAlpha ??= bundleCurtain.Alpha;
        Tweens.Kill(bundleCurtain);
        bundleCurtain.Shown(false);
    }

    void RefreshBundleBanner()
    {
        // Due when less than one seed is left, the tutorial is completed and not running, and the
        // offer can be bought. Without a record it isn't due.
        var isDue = Record is { seed: < 1, tutorialCompleted: true } && !tutorialActive && MergeBundleOffer.IsPurchasable;
        // Slides only when the answer changes, so repeated refreshes don't restart the motion.
        if (isDue == bundleBannerShown || bundleBannerPos is not { } home)
            return;
        bundleBannerShown = isDue;
        var banner = btnBundle.RectTf;
        // One banner width to the side: a home x of 300 and a width of 400 give 700.
        var offScreen = home + new Vector2(banner.Size.X, 0);
        Tweens.Kill(banner);
        // The button can't be pressed while it moves; only a finished slide inwards enables it
        // again.
        btnBundle.Interactable = false;
        if (!isDue)
        {
            Tween.MoveAnchored(banner, offScreen, BundleBannerSlideDuration).Ease(Ease.InBack).OnComplete(() => btnBundle.Shown(false));
            return;
        }
        btnBundle.Shown(true);
        Tween.MoveAnchored(banner, offScreen, home, BundleBannerSlideDuration)
            .Ease(Ease.OutBack)
            .OnComplete(() => btnBundle.Interactable = true);
    }

    void OnClickBundle()
    {
        if (!isBusy)
            Open(nameof(MergeBundlePopup), onClosed: OnBundlePopupClosed);
    }

    void OnBundlePopupClosed(object? isBought)
    {
        RefreshBundleBanner();
        if (isBought is true)
            PlayBundleGainAsync().Forget();
        else
            RefreshSeedUI();
    }

    [SkipExecTimeCheck]
    async Task PlayBundleGainAsync()
    {
        var after = GeneratorCount;
        // The seeds are already in the record, so the old count is worked back: if a bundle held
        // 50, then 55 now means 5 before. The difference is also what the sack shows.
        var before = Math.Max(after - MergeConfig.DailyBundleSeedCount, 0);
        ShowSeedCount(before);
        var cell = effectRoot.TakeCell(MergeConfig.Seed(after - before), Canvas!.transform.Position, scale: 1, glow: true);
        try
        {
            if (cell == null)
                return;
            using var screenLock = new ScreenMultiLock(enableCurtain: false);
            await FlyBundleAsync(cell);
            cell.Burst();
            SoundWrapper.Play("common_getitem");
            RefreshSeedUI();
            // RefreshSeedUI has just shown the final number, so the old one is put back for the
            // count to start from.
            ShowSeedCount(before);
            _ = Tween.Count(before, after, BundleCountDuration, ShowSeedCount).LinkTo(this);
            btnGenerator.transform.Punch();
            await Wait.Seconds(BundleParticleWait, Alive);
            cell.GiveBack();
        }
        finally
        {
            // Runs after a failure or a missing cell too, so the display ends on the true count.
            // Once the popup is gone its objects are left alone.
            if (!Alive.IsCancellationRequested)
            {
                ResetBundleCurtain();
                RefreshSeedUI();
            }
        }
    }

    [NonTryCatchable]
    async Task FlyBundleAsync(RewardDrawer cell)
    {
        var sack = cell.ItemImage!;
        // A theme without a generator icon shows the sprite of MergeConfig.A(1) instead.
        sack.SetNative(Theme.generatorIcon ?? Theme.GetSprite(MergeConfig.A(1)));
        sack.Rect.SizeDelta *= imgGenerator.Rect.ScaleIn(sack.Rect);
        bundleCurtain.Shown(true);
        // Not awaited, so the curtain darkens while the sack pops up.
        _ = Tween.Alpha(bundleCurtain, 0, bundleCurtainAlpha ?? 0, BundleCurtainFadeIn);
        cell.SetActiveGainParticle(true);
        await cell.transform.PopIn(BundleAppearDuration, BundleCenterScale).Await(Alive);
        await Wait.Seconds(BundleStay, Alive);

        // Fade, shrinking and flight start together and only the flight is awaited; the shrinking
        // lasts just as long.
        _ = Tween.Alpha(bundleCurtain, 0, BundleCurtainFadeOut);
        _ = Tween.Scale(cell, 1, BundleFlyDuration).Ease(Ease.InCubic);
        await Tween.Move(cell, btnGenerator.transform.Position, BundleFlyDuration).Ease(Ease.InBack).Await(Alive);
    }
}
