/*
 * Runs the first visit's lesson and, later, a hint for an idle player. PlayTutorialSequenceAsync
 * is one long task that waits on tutorialStep, while the tap handlers move that number on: two
 * guided tiles first, then two pages of text. The hint is driven by OnUpdate and keeps its button
 * in engageBtn. Both guide the player with PointAt, and both end in the tile's own click, so a
 * guided dig takes the same path as a free one.
 */
using static Orbolo.BoardLessonArea;

namespace Orbolo;

// The first visit's lesson, and the hand for a player who doesn't begin.
public partial class GemDigPopup
{
    /// <summary>
    /// Carries the step it was made for, so a late tap on the first tile can't pass for the second.
    /// </summary>
    sealed class TutorialTileListener(GemDigPopup popup, int stepIndex) : ITutorialButtonClickListener
    {
        public void OnClickTutorialButton(int index) => popup.Live()?.OnTutorialTileClicked(stepIndex);
    }

    sealed class EngageTileListener(GemDigPopup popup, GemDigTileView tile) : ITutorialButtonClickListener
    {
        public void OnClickTutorialButton(int index) => popup.Live()?.OnEngageTileClicked(tile);
    }

    const int TutorialPickaxeCount = 2, EffectOrder = 30005;
    const float IdlePopupDelay = 5;

    /// <summary>0 for none; 1 and 2 wait for a tile, 3 and 4 are pages, 5 is the end.</summary>
    int tutorialStep;

    /// <summary>
    /// tutorialBusy swallows further taps until the next page opens. allowTutorialTileBreak is up
    /// just while a guided click is raised, and lets that one click past the guard in OnTileTapped.
    /// </summary>
    bool tutorialBusy, allowTutorialTileBreak;
    GemDigTileView? tutorialFirstTileView, tutorialSecondTileView;
    float idleTimer;
    CustomButton? engageBtn;

    bool IsTutorialDigging => tutorialStep is 1 or 2;

    /// <summary>
    /// Tops up to what the two guided digs cost: 0 becomes 2, while 5 stays 5.
    /// </summary>
    public static int GetTutorialPickaxeCount(int current) => Math.Max(current, TutorialPickaxeCount);

    protected override void OnUpdate()
    {
        // Comes before the early return, since the hint must also react when the page is no longer
        // on top.
        RefreshEngageOverlay();
        if (isAnimating || tutorialStep > 0 || !IsOnTop)
            return;
        idleTimer += Time.Delta;
        if (idleTimer < IdlePopupDelay || Record.HasAnyRevealedTile())
            return;
        // Starting over leaves five seconds between attempts, even when ShowEngagePopup turns one
        // down.
        idleTimer = 0;
        ShowEngagePopup();
    }

    static void PointAt(GemDigTileView tile, ITutorialButtonClickListener listener)
    {
        tile.btnTile.SetListener(listener, 0, 0, needToShowHand: true);
        tile.btnTile.TutorialHandLocalMove(20);
    }

    [NonTryCatchable]
    async Task PlayTutorialSequenceAsync()
    {
        try
        {
            await WaitWhileCoveredAsync();
            // Topped up, marked as done and saved before the lesson plays, so a player who leaves
            // halfway doesn't meet it again on the next visit.
            Record.pickaxes = GetTutorialPickaxeCount(Record.pickaxes);
            Record.tutorialCompleted = true;
            Manager.Save();
            RefreshPickaxeCount(0);
            await TeachDiggingAsync();

            tutorialArea.ShowDim();
            ShowTutorialCurtain(btnTokenRoot, interactable: true);
            await ShowPageAsync("Clear levels to earn pickaxes!", -300);
            Lower(btnTokenRoot);
            ShowTutorialCurtain(progressArea, interactable: false);
            Raise(suitcaseRt, interactable: true);
            await ShowPageAsync("Complete expedition cases and win amazing rewards!", -150);
        }
        finally
        {
            // Runs when the lesson is cut short as well, because a step left above 0 would block
            // closing and digging. The popup itself may be gone by then.
            this.Live()?.FinishTutorial();
        }
    }

    [NonTryCatchable]
    async Task TeachDiggingAsync()
    {
        SoundWrapper.Play("popup_out");
        tutorialArea.Show(LocalizationHelper.GetString("Use pickaxes to break the ice and find hidden treasures!"));
        Raise(btnTokenRoot, interactable: true);
        Raise(effectRoot, EffectOrder);
        // Takes the first tile still under ice and the one after it. Either can be missing on a
        // small or nearly finished board, and its part of the lesson is then skipped.
        var open = tileViews.SkipWhile(tile => tile.IsRevealed).Take(2).ToList();
        tutorialFirstTileView = open.ElementAtOrDefault(0);
        tutorialSecondTileView = open.ElementAtOrDefault(1);
        // Set before PointAt, as the listener compares its own step with this one.
        tutorialStep = 1;
        if (tutorialFirstTileView.Live() is { } first)
        {
            PointAt(first, new TutorialTileListener(this, 1));
            await Wait.Until(() => tutorialStep == 2, Alive);
        }

        if (tutorialSecondTileView.Live() is { } second)
        {
            Raise(second.btnTile);
            // Darkens the second tile for a second while the first one breaks. Its listener comes
            // after that, and a tap in between is refused by OnTileTapped.
            var shade = second.btnTile.Picture("dig_ice").Named("FakeDimd").Tinted(Tint.Black with { A = .6f });
            await Wait.Seconds(1, Alive);
            Destroy(shade.gameObject);
            PointAt(second, new TutorialTileListener(this, 2));
            await Wait.Until(() => tutorialStep == 3, Alive);
        }
        // Needed where a tile was missing and no tap moved the step on; the pages answer taps at 3
        // and 4.
        tutorialStep = 3;
        Lower(tutorialFirstTileView.Live()?.btnTile);
        Lower(effectRoot);
        await Wait.Seconds(2, Alive);
    }

    [NonTryCatchable]
    async Task ShowPageAsync(string message, float offsetY)
    {
        // Remembers the step it opened on and waits for a higher one: opened at 3, it ends when a
        // tap makes it 4.
        var page = tutorialStep;
        tutorialBusy = false;
        SoundWrapper.Play("popup_out");
        tutorialArea.SetMessage(LocalizationHelper.GetString(message));
        tutorialArea.SetMessageBoxOffsetY(offsetY);
        await WaitWhileCoveredAsync();
        tutorialArea.SetTapToContinue(true);
        await Wait.Until(() => tutorialStep > page, Alive);
        tutorialArea.SetTapToContinue(false);
    }

    [NonTryCatchable]
    async Task WaitWhileCoveredAsync()
    {
        if (!IsOnTop)
            await Wait.Until(() => IsOnTop, Alive);
    }

    void OnTutorialTileClicked(int stepIndex)
    {
        if (stepIndex != tutorialStep)
            return;
        // The second dig is the last guided one, so the dimming and the message go before the ice
        // breaks.
        if (stepIndex == 2)
        {
            tutorialArea.HideDim();
            tutorialArea.SetMessage(null);
            Lower(btnTokenRoot);
            Lower(mineralViews.FirstOrDefault());
        }
        // The click is handled while Raise runs, so the flag can drop straight after it and no
        // other tap slips through.
        allowTutorialTileBreak = true;
        (stepIndex == 1 ? tutorialFirstTileView : tutorialSecondTileView)!.btnTile.Clicked.Raise();
        allowTutorialTileBreak = false;
        // Moved on after the click, which releases the wait in TeachDiggingAsync.
        tutorialStep++;
        if (stepIndex == 1)
            ReElevateNextFrameAsync(tutorialFirstTileView!.btnTile).Forget();
    }

    /// <summary>A press lowers its tile, whose ice is still to be seen breaking.</summary>
    [NonTryCatchable]
    async Task ReElevateNextFrameAsync(CustomButton button)
    {
        // Waits a frame so that raising comes after the press has lowered the tile. By then the
        // board may be cleared or the lesson over, hence the check.
        await Wait.NextFrame(Alive);
        if (button != null && IsTutorialDigging)
            Raise(button);
    }

    static void ShowTutorialCurtain(RectTransform curtain, bool interactable)
    {
        Raise(curtain, interactable: interactable);
        curtain.gameObject.SetActive(true);
    }

    void OnTutorialScreenTap()
    {
        // A page takes one tap. Without tutorialBusy, a quick double tap at step 3 would run
        // through both pages.
        if (tutorialBusy || tutorialStep is not (3 or 4))
            return;
        tutorialStep++;
        tutorialBusy = true;
    }

    void FinishTutorial()
    {
        tutorialStep = 0;
        HideTutorialUI();
    }

    void HideTutorialUI()
    {
        tutorialArea.Hide();
        tutorialArea.SetMessageBoxOffsetY(0);
        foreach (var part in (Component[])[btnTokenRoot, progressArea, suitcaseRt, effectRoot])
            Lower(part);
    }

    /// <summary>
    /// Compares the stored season with the current one, so a new season allows the hint again
    /// without any reset.
    /// </summary>
    static bool IsEngageShownThisSeason() => Preferences.GetText(GemDigManager.EngageShownWeekKey) == GemDigLogHelper.SeasonInfo;

    static void MarkEngageShown() => Preferences.SetText(GemDigManager.EngageShownWeekKey, GemDigLogHelper.SeasonInfo);

    void ShowEngagePopup()
    {
        var iced = tileViews.FindAll(tile => !tile.IsRevealed);
        // The hint is for a player still on the first case who can afford a dig. The empty check
        // also guards the random pick below.
        if (IsEngageShownThisSeason() || Record.currentStageCase != 1 || Record.pickaxes < 1 || iced.Count == 0)
            return;
        var hinted = iced[Rng.Range(0, iced.Count)];
        MarkEngageShown();
        engageBtn = hinted.btnTile;
        PointAt(hinted, new EngageTileListener(this, hinted));
    }

    void OnEngageTileClicked(GemDigTileView tile)
    {
        // Taken off before the click is raised, so the click goes on as an ordinary tap on the
        // tile.
        RemoveEngageHint();
        tile.btnTile.Clicked.Raise();
    }

    void RemoveEngageHint()
    {
        engageBtn.Live()?.RemoveListener();
        engageBtn = null;
    }

    /// <summary>The hint gives way to a popup over the board.</summary>
    void RefreshEngageOverlay()
    {
        // Stops when there is no hint or when its canvas already agrees with IsOnTop, so the work
        // is done on a change and not in each frame.
        if (engageBtn.Live()?.Get<Canvas>().Live() is not { } canvas || canvas.OverridesSorting == IsOnTop)
            return;
        canvas.OverridesSorting = IsOnTop;
        canvas.GetInChildren<UITutorialHand>(includeInactive: true).Live()?.gameObject.SetActive(IsOnTop);
    }
}
