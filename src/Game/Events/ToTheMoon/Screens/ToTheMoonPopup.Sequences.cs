/*
 * Plays the page's moving scenes: the climb or fall after a level, and the scroll from the moon
 * down to the start. PlayAnimationAsync settles the pot, has BuildSequence lay out the tweens,
 * awaits them and then shows a reward, stays open or closes. The running sequence is kept in
 * animSeq, which the jump helper, the fast forward and the clean-up share. Pictures move in two
 * ways at once: tweens carry the slots, while animator triggers play the clips of their bodies.
 */
namespace Orbolo;

// The climb after a win, the fall after a loss, and the first look from the moon down to the start.
public partial class ToTheMoonPopup
{
    /// <summary>
    /// The two trigger names are also used by the template's Climber, which registers the clips
    /// under them.
    /// </summary>
    const string PlayerJump = "playerJump", PlayerOff = "playerOff", ClimbSound = "tothemoon_climb";
    const float FastSpeed = 5, JumpHeight = 96;

    InsertSequenceHelper? animSeq;
    /// <summary>
    /// True for a win without a pot, which is the one case that a tap may speed up.
    /// </summary>
    bool canSkip;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (canSkip && GamepadInput.PointerUp)
            FastForward();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        animSeq?.Kill();
    }

    static Animator AnimatorOf(Component part) => part.GetInChildren<Animator>(includeInactive: true)!;

    [NonTryCatchable]
    async Task PlayAnimationAsync(bool isClear)
    {
        var shouldCloseOnCompletion = true;
        try
        {
            // The stop that is climbed to, or that the player missed.
            var winCount = Math.Clamp(isClear ? Wins : Wins + 1, 1, clouds.Length);
            var reachesPot = isClear && Manager.IsMilestoneRewardable;
            if (reachesPot)
            {
                // Paid before the climb is shown, so that rewardCoin is ready for the popup and
                // the payment doesn't hang on the animation.
                GiveReward(isUnClaimed: false);
                timerRoot.SetActive(false);
            }
            canSkip = isClear && !reachesPot;
            tapToSkipText.SetActive(canSkip);

            using (new ScreenMultiLock())
                await BuildSequence(isClear, winCount).AsyncWaitForCompletion().Until(Alive);

            // Without a new pot, rewardCoin can still hold missed shares that OnWillEnter has
            // paid.
            if (reachesPot || rewardCoin > 0)
                await ShowRewardPopupAsync(withClose: false).Until(Alive);
            else
                await Wait.Seconds(.5f, Alive);

            // A pot before the last stop keeps the page open for the next level. The last pot lets
            // it close.
            if (reachesPot && winCount < ToTheMoonManager.WinningStreak)
            {
                shouldCloseOnCompletion = false;
                StayOn(winCount);
            }
        }
        finally
        {
            // Closing in the finally block also ends the page when a step above throws. A page
            // that is already destroyed is left alone.
            if (shouldCloseOnCompletion && this != null)
                Scene.CloseByNamePopup(nameof(ToTheMoonPopup));
        }
    }

    [NonTryCatchable]
    InsertSequenceHelper BuildSequence(bool isClear, int winCount)
    {
        var players = Manager.UserData.leftPlayers;
        // Taking the larger number keeps the counter from running upwards.
        var before = Math.Max(Manager.LeftPlayerForAnimation, players);
        var target = clouds[winCount - 1];
        var beforeCloudIndex = winCount - 2;
        // The icon count includes the player, who has a slot of their own.
        var survivors = GetAliveIconCount() - 1;
        ShowFigures(winCount - 1, before);
        SetObjectsAppearance(survivors, GetFailIconCount(before - players), beforeCloudIndex);
        // This must come before the jumps are inserted, as their end points are computed at once
        // from where the group stands now.
        InitPlayersIconPos(beforeCloudIndex);

        // The field is set before the first jump is inserted, because InsertClearAnimation reads
        // it.
        var steps = animSeq = new();
        steps.Insert(Tween.Alpha(cgClear, 0, 1, .6f));
        steps.Insert(Tween.Alpha(cgFail, 0, 1, .6f));
        steps.Delay(.6f);
        steps.InsertCallback(static () => SoundWrapper.Play(ClimbSound));
        if (beforeCloudIndex < 0)
            steps.InsertCallback(() => clearOpponentsRoot.SetParent(target.transform));
        if (isClear)
        {
            // On a win the player leaps .6 s ahead of the others. After a loss only the survivors
            // jump.
            InsertClearAnimation(playerTransform, target.PlayerTransform);
            steps.Delay(.6f);
        }

        foreach (var slot in clearOpponentsTransforms.Take(survivors))
            InsertClearAnimation(slot, target.PlayerTransform);
        steps.InsertCallback(() =>
        {
            SoundWrapper.Play(ClimbSound);
            levelText.Text = Manager.GetMilestoneLevelText(winCount, showMilestoneCompletion: true);
            levelTextEffect.SetActive(true);
        });
        steps.Delay(.8f);
        InsertFalls(steps, isClear, beforeCloudIndex);

        steps.Insert(Tween.Count(before, players, 1, ShowPlayers).Ease(Ease.InCubic));
        steps.InsertCallback(static () => SoundWrapper.Play("tothemoon_fall"));
        steps.Delay(1);
        steps.InsertCallback(() => playerTextEffect.SetActive(true));
        steps.DelayAtLast(.5f);
        return steps;
    }

    /// <summary>The old cloud puffs away under those who stayed on it.</summary>
    void InsertFalls(InsertSequenceHelper steps, bool isClear, int beforeCloudIndex)
    {
        // At the start there is no cloud that could burst.
        if (beforeCloudIndex >= 0)
        {
            steps.Delay(.1f);
            steps.InsertCallback(() =>
            {
                AnimatorOf(clouds[beforeCloudIndex].CloudTransform).SetTrigger("play");
                SoundWrapper.Play("tothemoon_cloudpop");
            });
        }
        if (!isClear)
            steps.InsertCallback(() => AnimatorOf(playerTransform).SetTrigger(PlayerOff));
        // Slots that are switched off are triggered too, so the four slots take .2 s however many
        // fallers are seen.
        foreach (var slot in failOpponentsTransforms)
        {
            steps.InsertCallback(() => AnimatorOf(slot).SetTrigger(PlayerOff));
            steps.Delay(.05f);
        }
    }

    void InsertClearAnimation(Transform slot, Transform anchor)
    {
        if (DebugWrapper.CheckAssert(animSeq is not null, static () => "TotheMoonPopup::InsertClearAnimation animSeq is null"))
            return;
        // Adding the anchor's place in the group's space keeps the formation: with the anchor at
        // (280, 250), the slot at (-80, -14) lands at (200, 236).
        var end = slot.LocalPosition + clearOpponentsRoot.ToLocal(anchor.Position);
        animSeq.InsertCallback(() => AnimatorOf(slot).SetTrigger(PlayerJump));
        // The random delay spreads the landings over .55 to .75 s, inside the .8 s that
        // BuildSequence waits after the survivors' jumps.
        animSeq.Insert(Tween.Jump(slot, end, JumpHeight, 1, .45f, local: true).Ease(Ease.OutQuad).Delay(Rng.Range(.1f, .3f)));
    }

    /// <summary>After a pot the page waits for the player.</summary>
    void StayOn(int winCount)
    {
        // The pot was paid after OnWillEnter drew the clouds, so they are drawn anew.
        RefreshMilestones();
        // Needs a second stop or later, as the cloud left behind is looked up by winCount - 2. The
        // survivors' group still hangs on that cloud and moves to the new one next.
        clouds[winCount - 2].SetVisible(false);
        clearOpponentsRoot.SetParent(clouds[winCount - 1].transform);
        ShowButtons(true);
        ShowFigures(winCount, Manager.UserData.leftPlayers);
        SetScrollPositionByWinCount(winCount);
    }

    void FastForward()
    {
        animSeq?.TimeScale = FastSpeed;
        // The hop, fall and cloud clips run outside the tween sequence, so their animators need
        // the same speed to keep in step.
        foreach (var animator in scrollRect.AllInChildren<Animator>(includeInactive: true))
            animator.Speed = FastSpeed;
    }

    [NonTryCatchable]
    async Task PlayIntroScrollAnimationAsync()
    {
        // Replaces the position that OnWillEnter has set: 1 is the top with the moon, 0 the foot
        // with the start.
        scrollRect.VerticalPosition = 1;
        parallaxBackground.Follow(default);
        using (new ScreenMultiLock())
        {
            await Wait.Seconds(.5f, Alive);
            await Tween.Value(1, 0, 2, position => scrollRect.VerticalPosition = position).Ease(Ease.InOutCubic).Await(Alive);
        }
        if (Manager.NeedToShowStreakReward)
            await ShowStreakReward();
    }
}
