/*
 * Drops the stars of a cleared level into their empty places. Initialize hides them and resets the
 * animators, and must run before PlayStarAnimation, which awaits one DropStar after another. Each
 * drop scales its star down and, on landing, sets off the sparks and the bounce of the place below
 * it. Cleanup stops tweens and sparks, both for a fresh start and after a cancelled entrance.
 * Build creates the three places and the light behind them.
 */
namespace Orbolo;

/// <summary>The stars of a cleared level, which drop in one after the other.</summary>
public class ClearStarHandler : Component
{
    static readonly int StarOn = Animator.Hash("on"), StarOff = Animator.Hash("off");

    [Bound] internal Image[] stars = null!;
    /// <summary>
    /// The three arrays share one index. DropStar checks it against stars alone, so the others must
    /// be at least as long.
    /// </summary>
    [Bound] internal Particles[] particle = null!;
    [Bound] internal Animator[] starAnims = null!;

    /// <summary>The light behind all three.</summary>
    [Bound] internal Animator starAllClear = null!;

    /// <summary>
    /// Seconds at normal speed. Each star takes its delay plus its duration: .4 for the first and
    /// .25 for each other, so three take .9.
    /// </summary>
    internal float starAppearTiming = .1f, firstStarDuration = .3f, otherStarDuration = .15f;

    [FailureText("Error in Initialize: {0}")]
    public ZelqResult Initialize()
    {
        starAllClear.Shown(false);
        foreach (var star in stars)
            star.Shown(false);
        foreach (var animator in starAnims)
            animator.SetTrigger(StarOff);
        // Ends tweens and sparks left from an earlier run, which could otherwise move the hidden
        // stars.
        return Cleanup();
    }

    /// <summary>
    /// A cancellation completes the star that is falling, and is thrown on. Another fault costs the player only the stars.
    /// </summary>
    [FailureText("Error in PlayStarAnimation: {0}")]
    public async Task<ZelqResult> PlayStarAnimation(int starCount, string tweenGroupKey, CancellationToken cancellationToken)
    {
        // Range throws on a negative count, so the count is raised to 0, which drops no star.
        foreach (var i in Enumerable.Range(0, Math.Max(starCount, 0)))
            await DropStar(i, starCount, tweenGroupKey, cancellationToken);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task DropStar(int i, int starCount, string tweenGroupKey, CancellationToken cancellationToken)
    {
        // Stops before the next star makes a sound or appears when the cancellation came between
        // two drops.
        cancellationToken.ThrowIfCancellationRequested();
        // A count above the number of places costs a warning for each extra star and no exception.
        if (i >= stars.Length)
        {
            DebugWrapper.LogWarning($"Star or particle index {i} is out of bounds.");
            return;
        }
        var seconds = i == 0 ? firstStarDuration : otherStarDuration;
        SoundWrapper.Play($"clear_star{i + 1}");
        // The star is shown at double size as soon as the sequence is built, then waits .1 seconds
        // and shrinks to 1.15. The landing call comes at .3 for the first star, .1 before its
        // tween ends at .4. On cancellation the sequence is completed, so the star doesn't stop
        // halfway.
        await Tween.Sequence().LinkTo(this)
            .InsertCall(seconds, () => ShowGetStar(i, isAllClear: starCount >= 3 && i == 1))
            .Insert(starAppearTiming, Tween.Scale(stars[i].Shown(true).Scaled(2), 1.15f, seconds).Ease(Ease.OutBack))
            .ApplyGroupSpeed(tweenGroupKey)
            .Await(cancellationToken, WhenCancelled.Complete);
    }

    void ShowGetStar(int i, bool isAllClear)
    {
        // The light is switched on before its trigger is set, since Initialize had hidden it.
        if (isAllClear)
            starAllClear.Shown(true).SetTrigger(StarOn);
        particle[i].Play();
        starAnims[i].SetTrigger(StarOn);
    }

    [FailureText("Error in Cleanup: {0}")]
    public ZelqResult Cleanup()
    {
        // Leaves the stars visible or hidden as they are; hiding them is the work of Initialize.
        foreach (var star in stars)
            Tweens.Kill(star);
        foreach (var sparks in particle)
            sparks.Stop();
        return ZelqResult.Success;
    }

    internal static ClearStarHandler Build(Component parent)
    {
        var row = parent.Rect("Stars", 0, 0).Add<ClearStarHandler>();
        // Created before the places, so that it lies behind them, and switched off until
        // ShowGetStar needs it.
        var light = row.Rect("All three", 0, 0).Off();
        light.Halo(700, Tint.Hex(0xFFF3B8, .85f));
        light.Twinkles(560, 260, perSecond: 9).At(0, 30);
        row.starAllClear = light.Add<Animator>().State("off").TriggerState("on", new Clip(.5f).Scale((0, 0), (.5f, 1, Ease.OutBack)));

        (float X, float Y, float Size, float Angle)[] places = [(-176, 0, 164, 14), (0, 52, 222, 0), (176, 0, 164, -14)];
        var homes = Array.ConvertAll(places, place =>
        {
            var home = row.Icon("star_big_empty", place.Size).At(place.X, place.Y);
            home.transform.LocalAngle = place.Angle;
            return home;
        });
        // Divided by 1.15 because the drop ends at that scale: the middle star is about 193 wide
        // and lands at 222, the size of its place.
        row.stars = Array.ConvertAll(homes, home => home.Icon("star_big", home.Rect.SizeDelta.X / 1.15f).Off());
        // Manual, so the sparks wait for ShowGetStar to play them.
        row.particle = Array.ConvertAll(homes, home => home.Rect("Sparks").Add<Particles>().Sparks(130, 16).Manual());
        // The animator sits on the place, not on the star, so its bounce multiplies with the
        // star's own scale tween instead of fighting over it.
        row.starAnims = Array.ConvertAll(homes, home => home.Add<Animator>()
            .TriggerState("off")
            .TriggerState("on", new Clip(.36f).Scale((0, 1), (.08f, .9f), (.22f, 1.08f), (.36f, 1))));
        return row;
    }
}
