/*
 * Animates one row of the ladder: filling its bar, being reached, claimed and unlocked, and
 * shaking its lock. CoinDashPopup calls these methods and awaits most of them to keep the order. A
 * claim needs AnimateClaimAsync, AnimateSinkAsync and AnimateRiseAsync in turn, since each starts
 * from the state the one before leaves. The tweens are linked to the row or wait with Alive, so
 * they don't outlive it.
 */
namespace Orbolo;

public partial class CoinDashQuestStep
{
    /// <summary>
    /// Played when a step is reached and again when it is claimed.
    /// </summary>
    const string ReachedSound = "16_charging Booster max";

    /// <param name="viewport">The row shines only when all of it shows there.</param>
    public async Task AnimateProgressAsync(int fromCleared, int toCleared, RectTransform viewport)
    {
        // A bar that wouldn't grow is left alone, and then the sound and the claim area don't come
        // either.
        if (PartOf(toCleared) <= PartOf(fromCleared))
            return;

        await Tween.Value(PartOf(fromCleared), PartOf(toCleared), .5f, ShowProgress).LinkTo(this).Await(Alive);
        // Checked after the bar has filled, as the row may have been claimed meanwhile. A step for
        // 5 wins that goes from 3 to 8 celebrates; one for 10 only fills further.
        if (toCleared >= RequiredWins && !isClaimed)
            await AnimateAchievedAsync(viewport);
    }

    /// <summary>For a row that nobody waits for.</summary>
    public ZelqResult AnimateAchieved()
    {
        Tween.Value(PartOf(clearedCount), 1, .4f, ShowProgress).LinkTo(this);
        Tween.PunchScale(card, .1f, .3f).LinkTo(this);
        return ZelqResult.Success;
    }

    /// <summary>Its lower edge is what counts.</summary>
    public bool IsVisibleInScrollRect(RectTransform viewport) => Shows(viewport, RectTf.Rect.Min.Y);

    public Task AnimateClaimAsync()
    {
        // Set before the motion, so that a bar still filling doesn't bring the claim area back.
        isClaimed = true;
        claimLabel.SetActive(false);
        checkGroup.SetActive(true);
        SoundWrapper.Play(ReachedSound);
        return Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(checkGroup, 0, 1, .3f).Ease(Ease.OutBack, overshoot: 3))
            .InsertCall(.2f, () => Spark(checkGroup.transform))
            .Await(Alive);
    }

    /// <summary>
    /// The row's height shrinks along with its card, so the list closes the gap instead of jumping
    /// when the row moves to the end.
    /// </summary>
    public Task AnimateSinkAsync() => Tween.Sequence().LinkTo(this).Wait(.2f)
        .Append(Tween.Scale(card, 0, .25f).Ease(Ease.OutCubic))
        .Join(Tween.Value(Height, 0, .25f, RectTf.SetHeight).Ease(Ease.OutCubic))
        .Await(Alive);

    public async Task AnimateRiseAsync()
    {
        // The height returns at once while the card is still at scale 0, so the room is there
        // before the card grows into it.
        RectTf.SetHeight(Height);
        await Tween.Scale(card, 0, 1, .3f).Ease(Ease.OutBack).Await(Alive);
        claimedDim.SetActive(true);
    }

    /// <summary>The padlock springs open and drops off.</summary>
    public async Task AnimateUnlockAsync()
    {
        const float seconds = .5f;
        var padlock = lockOpenIcon.Get<Image>()!;
        // Remembered because the tween moves, turns and fades the icon itself; all three are put
        // back at the end, so that the row can be used again.
        var place = padlock.transform.LocalPosition;
        lockIcon.SetActive(false);
        lockOpenIcon.SetActive(true);
        Spark(padlock.transform);
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveLocalY(padlock, place.Y - 150, seconds).Ease(Ease.InBack))
            .Join(Tween.Spin(padlock, -60, seconds).Ease(Ease.InBack))
            .Join(Tween.Alpha(padlock, 0, seconds).Ease(Ease.InBack))
            .Await(Alive);
        lockOpenIcon.SetActive(false);
        padlock.transform.LocalPosition = place;
        padlock.transform.LocalAngle = 0;
        padlock.Alpha = 1;
    }

    public void ShakeLock()
    {
        // An open or hidden lock has nothing to shake.
        if (!lockIcon.ActiveSelf)
            return;

        SoundWrapper.Play(LockSound);
        // Completing the old shake leaves the lock upright at 0, so quick taps don't add up to a
        // crooked one. It is found by the Id given in the next line.
        Tweens.Kill(lockIcon, complete: true);
        var shake = Tween.Sequence().Id(lockIcon).LinkTo(this);
        foreach (var angle in (int[])[15, -15, 15, -15, 0])
            shake.Append(Tween.Rotate(lockIcon, angle, .1f));
    }

    Task AnimateAchievedAsync(RectTransform viewport)
    {
        // Only the shine depends on the row being in view; the claim area and the sound come in
        // any case.
        if (IsFullyVisibleInViewport(viewport))
            PlayShineEffect();
        ShowClaimArea(true);
        SoundWrapper.Play(ReachedSound);
        return Tween.PunchScale(card, .03f, .3f, vibrato: 5).Await(Alive);
    }

    bool IsFullyVisibleInViewport(RectTransform viewport) => IsVisibleInScrollRect(viewport) && Shows(viewport, RectTf.Rect.Max.Y);

    bool Shows(RectTransform viewport, float ownY)
    {
        // The edge goes from the row's space through the world into the viewport's, so scrolling
        // and scale are accounted for. The borders count as inside: in a viewport from -225 to 225
        // an edge at -225 shows, one at -226 doesn't.
        var y = viewport.ToLocal(RectTf.ToWorld(new(0, ownY, 0))).Y;
        return y >= viewport.Rect.Min.Y && y <= viewport.Rect.Max.Y;
    }

    void Spark(Transform at) => EffectHandler.CreateEffect("AddedItemEffect", transform).Live()?.transform.Position = at.Position;

    void PlayShineEffect()
    {
        // The shine is mere decoration, so without a pooled effect the row goes on without it.
        if (PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", card).Data.Live() is not { } shine)
            return;

        shine.At(0, 0).Sized(card.Size.X, card.Size.Y).PlayAndAbandon(2);
    }
}
