/*
 * Moves the view over the building, slides the top controls out of the way while the player
 * scrolls, and nudges the claim buttons after a quiet spell. Scripted moves go through ScrollTo,
 * which notes its goal in autoScrollY so that OnScroll can tell them from the player's own. Two
 * countdowns, run down in OnUpdate, bring the top controls back and start the nudge. HoldTopUI and
 * SetScrollEnabled share the one flag claimNudgeBlocked, so the later call decides.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

// The view on the building, the controls that give way while it moves, and the nudge of the claim buttons while nothing does.
public partial class WipeUpMainPopup
{
    Tween topUITween;
    float autoScrollY, lastScrollY, topUIGoal;
    bool topUIHeld, claimNudgeBlocked = true;

    /// <summary>Until the top controls return and the nudge begins; 0 while nothing is waited for.</summary>
    float topUIWaitSeconds, claimNudgeWaitSeconds;

    float ScrollRange => Math.Max(BuildingHeight - scrollRect.Window.Size.Y, 1);

    /// <summary>A press hurries the sweep or the climb.</summary>
    protected override void OnUpdate()
    {
        if (RunsOut(ref topUIWaitSeconds))
            ShowTopUI();
        if (RunsOut(ref claimNudgeWaitSeconds))
            StartClaimNudge();
        if (!GamepadInput.PointerDown)
            return;
        OnUserInput();
        if (introTween.IsActive)
            introTween.Speed(IntroSpeedUpScale);
        else if (liftSpeedUpAllowed)
            liftView.SpeedUpMove(IntroSpeedUpScale);
    }

    /// <summary>
    /// True just once, on the frame that takes the countdown to 0 or below: .01 less a frame of
    /// .016 gives -.006, and the next call stops at the first test.
    /// </summary>
    [NonTryCatchable]
    static bool RunsOut(ref float seconds) => seconds > 0 && (seconds -= Time.UnscaledDelta) <= 0;

    /// <summary>
    /// Puts height y at the given share of the view above its lower edge: with a building of 3000
    /// and a view of 1000, y 1200 at anchor .2 gives (1200 - 200) / 2000 = .5.
    /// </summary>
    float PositionFor(float y, float anchor) => Math.Clamp((y - anchor * scrollRect.Window.Size.Y) / ScrollRange, 0, 1);

    void ScrollToY(float liftY) => ScrollTo(PositionFor(liftY, LiftViewAnchor));

    void ScrollTo(float position)
    {
        autoScrollY = -position * ScrollRange;
        scrollRect.StopMovement();
        scrollRect.Content!.AnchoredPosition = new(0, autoScrollY);
        parallax.Apply();
    }

    [NonTryCatchable]
    async Task FocusFloorAsync(int stepNumber, CancellationToken token)
    {
        var target = PositionFor(StreetHeight + (stepNumber - .5f) * WipeUpFloorArea.Height, ClaimFocusAnchor);
        if (stepNumber >= 1 && Math.Abs(target - scrollRect.VerticalPosition) > 1e-6f)
            await Tween.Value(scrollRect.VerticalPosition, target, ClaimFocusDuration, ScrollTo)
                .Ease(Ease.OutQuad)
                .LinkTo(this)
                .Await(token);
    }

    void SetScrollEnabled(bool enabled)
    {
        BlockClaimNudge(!enabled);
        scrollRect.Enabled = enabled;
    }

    void OnScroll(Vector2 position)
    {
        parallax.Apply();
        var y = scrollRect.Content!.AnchoredPosition.Y;
        var way = Math.Abs(y - lastScrollY);
        lastScrollY = y;
        // Within 10 units of the last scripted goal the move counts as scripted. lastScrollY is
        // already updated, so the next step is measured from here.
        if (Math.Abs(y - autoScrollY) < TopUIHideScrollGap)
            return;
        OnUserInput();
        if (way >= TopUIHideScrollGap)
            HideTopUI();
    }

    void HoldTopUI(bool hold)
    {
        topUIHeld = hold;
        BlockClaimNudge(hold);
        if (hold)
            HideTopUI();
        else
            ShowTopUI();
    }

    void HideTopUI()
    {
        MoveTopUI(TopUIHideOffset);
        // Set after MoveTopUI, which clears the countdown. While held it stays 0, so the controls
        // don't return by themselves.
        topUIWaitSeconds = topUIHeld ? 0 : TopUIShowDelay;
    }

    void ShowTopUI() => MoveTopUI(0);

    void ResetTopUI()
    {
        topUIHeld = false;
        topUIWaitSeconds = 0;
        topUIGoal = 0;
        topUITween.Kill();
        topUIRoot.AnchoredPosition = topUIRoot.AnchoredPosition with { Y = 0 };
    }

    void MoveTopUI(float y)
    {
        topUIWaitSeconds = 0;
        if (y == topUIGoal)
            return;
        topUIGoal = y;
        topUITween.Kill();
        topUITween = Tween.MoveAnchoredY(topUIRoot, y, TopUIMoveDuration).Ease(Ease.OutCubic);
    }

    /// <summary>
    /// Hands the flag back unchanged, which stops a running nudge and restarts the idle wait.
    /// </summary>
    void OnUserInput() => BlockClaimNudge(claimNudgeBlocked);

    void BlockClaimNudge(bool block)
    {
        claimNudgeBlocked = block;
        StopClaimNudge();
        ArmClaimNudge();
    }

    void ArmClaimNudge() =>
        claimNudgeWaitSeconds = !claimNudgeBlocked && Array.Exists(floorAreas, static floor => floor.IsClaimButtonShown)
            ? ClaimNudgeIdleDelay
            : 0;

    void StartClaimNudge() => Array.ForEach(floorAreas, static floor => floor.PlayClaimNudge());

    void StopClaimNudge()
    {
        claimNudgeWaitSeconds = 0;
        Array.ForEach(floorAreas, static floor => floor.StopClaimNudge());
    }
}
