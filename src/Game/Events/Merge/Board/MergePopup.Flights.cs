/*
 * Shows the outcome of moves with flights, cracks, sparkles and sounds. AnimateInto flies the real
 * view on the drag layer and calls Seat for its cell on arrival, and FlyInFrom lets the object
 * appear in place where no flight is possible. FlyCopyAsync flies a temporary image instead, for
 * objects that stay on the board or wait in the queue. PlayMergeEffects starts everything that
 * belongs to one merge.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// Objects that fly into their cells, and the effects of a merge. The record has changed before any of it is shown.
public partial class MergePopup
{
    const string EffectCrack = "M_CrackEffect", CrackTintParticle = "iceFront";

    /// <summary>
    /// Shared by all cracks and filled afresh for each, so it has to be empty again when
    /// PlayCrackAt ends. If the effect can't be made, it stays empty and nothing is tinted.
    /// </summary>
    static readonly List<Particles> crackParticles = [];

    GameObject? CreateEffectAt(string effect, Vector3 point, float scale) => effectRoot.EffectAt(effect, point, scale).Live()?.gameObject;

    void PlayCheckAt(MergePos cell, float scale) => CreateEffectAt(MergeKit.EffectCheck, PointOf(cell), scale * boardScale);

    void PlaySoundDelayed(string sound, float delay) => Tween.Call(delay, () => SoundWrapper.Play(sound)).Unscaled().LinkTo(this);

    void PlayCrackAt(Vector3 point)
    {
        CreateEffectAt(EffectCrack, point, CrackEffectScale * boardScale).Live()?.AllInChildren(crackParticles, includeInactive: true);
        foreach (var splinters in crackParticles.Where(static particles => particles.gameObject.Name == CrackTintParticle))
            splinters.StartColor = Theme.crackEffectColor;
        crackParticles.Clear();
    }

    /// <param name="check">Sparkles when it arrives.</param>
    bool AnimateInto(MergePos cell, Vector3 start, float duration, float startScale, Ease moveEase, Ease scaleEase, bool arc, bool check)
    {
        // The false tells FlyInFrom to fall back on PlayAppear.
        if (GetObjectView(cell).Live() is not { } view)
            return false;
        var flyer = view.transform;
        Tweens.Kill(flyer);
        view.Group.BlocksInput = false;
        flyer.SetParent(dragLayer);
        flyer.Position = start;
        // On the drag layer the board's scale has to be multiplied in: with a board scale of .8, a
        // start scale of .5 becomes .4.
        flyer.LocalScale = new(boardScale * (arc ? FlyJumpStartScale : startScale));

        // The id lets Tweens.Kill(flyer) stop the whole sequence, for instance when the view is
        // reset.
        var flight = Tween.Sequence().Id(flyer).LinkTo(view);
        // An arc has its own scales and timing, swelling in the first half and shrinking in the
        // second; startScale, moveEase and scaleEase count only for the straight flight.
        if (arc)
        {
            flight.Insert(0, Arc(flyer, dragLayer.ToLocal(start), dragLayer.ToLocal(PointOf(cell)), duration));
            flight.Insert(0, Tween.Scale(flyer, boardScale * FlyJumpPeakScale, duration / 2).Ease(Ease.OutQuad));
            flight.Insert(duration / 2, Tween.Scale(flyer, boardScale, duration / 2).Ease(Ease.InQuad));
        }
        else
        {
            flight.Insert(0, Tween.Move(flyer, PointOf(cell), duration).Ease(moveEase));
            flight.Insert(0, Tween.Scale(flyer, boardScale, duration).Ease(scaleEase));
        }
        flight.OnComplete(() =>
        {
            Seat(view, GetSlotView(cell)!);
            if (check)
                PlayCheckAt(cell, GenerateCheckEffectScale);
        });
        return true;
    }

    /// <summary>A throw that tops out a little above the higher of its ends.</summary>
    static Tween Arc(Transform flyer, Vector3 from, Vector3 to, float duration)
    {
        // Rise and fall take times in proportion to the roots of their heights. With a jump height
        // of 100, from 0 to 300 the apex is 400, rise is 20 and length 30. Then Y is 1200t -
        // 900t², which reaches 400 at t = 2/3 and 300 at t = 1.
        var apex = Math.Max(from.Y, to.Y) + FlyJumpHeight;
        var rise = MathF.Sqrt(apex - from.Y);
        var length = rise + MathF.Sqrt(apex - to.Y);
        // The curve already holds the slowing and speeding up, so time must run linearly; X and Z
        // move evenly.
        return Tween.Value(0, 1, duration, t =>
            flyer.LocalPosition = Vector3.Lerp(from, to, t) with { Y = from.Y + 2 * rise * length * t - length * length * t * t }).Ease(
                Ease.Linear);
    }

    void FlyInFrom(MergePos cell, Vector3? start, bool check, float duration = GenerateFlyDuration)
    {
        // Without a start or a view the object appears in its cell, and the sparkle, if wanted,
        // comes at once.
        if (start is not { } point || !AnimateInto(cell, point, duration, FlyStartScale, FlyMoveEase, FlyScaleEase, arc: true, check))
            PlayAppear(cell, check);
    }

    void PlayAppear(MergePos cell, bool check)
    {
        GetObjectView(cell).Live()?.PlayAppear(0);
        if (check)
            PlayCheckAt(cell, GenerateCheckEffectScale);
    }

    void FlyPlaced(List<MergeCreated>? placed)
    {
        // An object that comes from its own cell has no way to fly, so it gets no start and just
        // appears.
        foreach (var created in placed ?? [])
            FlyInFrom(created.Pos, created.From == created.Pos ? null : PointOf(created.From), check: false, SpawnFlyDuration);
    }

    void PlayMergeEffects(MergeMoveResult result)
    {
        var centre = PointOf(result.To);
        PlayCheckAt(result.To, MergeCheckEffectScale);
        GetObjectView(result.To).Live()?.PlayMergeAppear(MergeAppearPeakScale, MergeAppearUpDuration, MergeAppearSettleDuration);
        if (result.MergedOnHalf)
        {
            PlaySoundDelayed("stone_break", BreakSoundStagger);
            PlayCrackAt(centre);
        }
        foreach (var cell in result.Unlocked)
            PlayCrackAt(PointOf(cell));
        // Each break has its own moment: with a stagger of .1 the half crate sounds at .1 and the
        // unlocked cells at .2, or at .1 if no half crate broke.
        if (result.Unlocked.Count > 0)
            PlaySoundDelayed("lock_stone_break", BreakSoundStagger * (result.MergedOnHalf ? 2 : 1));

        FlyPlaced(result.Placed);
        // Spawned objects come out of the merged one, unlike the placed ones, which fly from their
        // own source.
        foreach (var spawned in result.Spawned)
            FlyInFrom(spawned.Pos, centre, check: false, SpawnFlyDuration);
        if (result.QueuedCount > 0)
            PlayQueuedToGeneratorAsync(centre, result.QueuedCount).Forget();
    }

    async Task PlayQueuedToGeneratorAsync(Vector3 start, int count)
    {
        var flights = new List<Task>();
        // The new objects are already in the queue, at its end, so the last count entries are the
        // ones to show.
        foreach (var id in Board.queue.TakeLast(count))
        {
            if (Theme.GetSprite(id) is not { } sprite)
                continue;
            var size = sprite.LayoutSize * ObjectSizeRatio(id);
            // Count is read before the flight is added, so the delays are 0, 1 and 2 staggers, and
            // an object without a sprite leaves no gap.
            flights.Add(
                FlyCopyAsync(
                    sprite, size, start, imgGenerator.transform, QueueEndScale, QueueFlyDuration, QueueEase, flights.Count * QueueStagger));
        }
        await Wait.All(flights);
        // The display is refreshed only when every copy has landed.
        RefreshSeedUI();
        btnGenerator.transform.Punch();
    }

    [NonTryCatchable]
    async Task FlyCopyAsync(
        Sprite sprite, Vector2 size, Vector3 start, Transform destination, float endScale, float duration, Ease ease, float delay)
    {
        var copy = dragLayer.Rect("FlyIcon", size.X, size.Y).Scaled(boardScale).Add<Image>();
        copy.Sprite = sprite;
        copy.IsRaycastTarget = false;
        copy.transform.Position = start;
        try
        {
            await Tween.Sequence().Wait(delay)
                .Append(Tween.Move(copy, destination.Position, duration).Ease(ease))
                .Join(Tween.Scale(copy, endScale, duration))
                .Await(Alive);
            // Ends the caller as well if the popup has gone, so no arrival effects are played for
            // it.
            Alive.ThrowIfCancellationRequested();
        }
        finally
        {
            // The copy is removed after a cancelled flight too.
            Destroy(copy.gameObject);
        }
    }
}
