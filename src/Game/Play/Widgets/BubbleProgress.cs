/*
 * Fills a level's score bar and sends a star to each mark as its score is reached. Init must come
 * first, since it takes the scores and lays out the marks; SetProgress then moves the bar and
 * starts AnimationStar for newly reached stars. Whether a star's effect object is active is the
 * record of its being lit. ApplyRestored sets the same end state at once, without flights or
 * sounds.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The score bar of a level. It has a mark for each star, which lights when its score is reached.</summary>
public class BubbleProgress : Component
{
    /// <summary>How large a star is on its mark.</summary>
    const float LitScale = 0.45f;

    [Bound] internal Image scoreProgress = null!;

    // One of each for every star.
    [Bound] internal List<Image> stars = [];
    [Bound] internal List<Image> starEffects = [];
    [Bound] internal List<GameObject> starEffectRoots = [];
    [Bound] internal List<GameObject> starParticle = [];

    /// <summary>
    /// One score for each star, with the last one standing for a full bar. Init keeps the caller's
    /// array itself, so a later change to that array also shifts the limits here.
    /// </summary>
    int[] scores = new int[3];
    string? tweenId;

    /// <summary>
    /// Each bar has its own id, so completing its tweens leaves those of another bar alone.
    /// </summary>
    string TweenId => tweenId ??= InstanceId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Lays out the marks and empties the bar.</summary>
    public ZelqResult Init(int[]? _scores)
    {
        // Null or an empty array leaves the former layout and fill as they are.
        if (_scores is null or [])
            return ZelqResult.Success;

        // Flights still running would go on moving the effects after the reset. Their callbacks
        // are skipped, so no sound plays and no particles come on.
        Tweens.Complete(TweenId, withCallbacks: false);
        scores = _scores;
        scoreProgress.FillAmount = 0;
        var width = scoreProgress.Rect.Size.X * scoreProgress.transform.LocalScale.X;
        for (var i = 0; i < stars.Count; i++)
        {
            starEffectRoots[i].transform.Position = new(-0.4f, 1, 0);
            starEffects[i].transform.LocalPosition = Vector3.Zero;
            starEffects[i].gameObject.SetActive(false);
            starParticle[i].SetActive(false);
            var mark = stars[i].transform;
            // Marks are measured from the bar's centre. With a width of 400 and scores of 1000,
            // 2000 and 4000, they stand at -100, 0 and 200.
            mark.LocalPosition = mark.LocalPosition with { X = width * PartOf(scores[i]) - width / 2 };
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// A last score of 0 gives 0 instead of a division by zero. The cast keeps the fraction: 1000
    /// of 4000 is 0.25, not 0. A score beyond the last gives more than 1.
    /// </summary>
    [NonTryCatchable]
    float PartOf(int score) => scores[^1] == 0 ? 0 : score / (float)scores[^1];

    public ZelqResult SetProgress(ScoreInfo scoreInfo)
    {
        scoreProgress.FillAmount = PartOf(scoreInfo.score);
        for (var i = 0; i < stars.Count; i++)
        {
            if (scoreInfo.score < scores[i])
                continue;
            // AnimationStar activates the effect at once, so further calls during the flight don't
            // start it again.
            if (!starEffects[i].gameObject.ActiveSelf)
                AnimationStar(i);
            // Ends as the number of the highest star reached; below the first score, the value in
            // scoreInfo is left alone.
            scoreInfo.star = i + 1;
        }
        return ZelqResult.Success;
    }

    /// <summary>A star appears over the board and flies to its mark.</summary>
    public ZelqResult AnimationStar(int index)
    {
        SoundWrapper.Play(string.Create(CultureInfo.InvariantCulture, $"play_star{index + 1}"));
        var star = starEffects[index];
        star.gameObject.SetActive(true);
        star.transform.LocalScale = Vector3.Zero;
        star.Color = Tint.White with { A = 0 };
        var from = star.transform.Position;
        // The way leads through a point to the side and ends at the mark, one unit lower in z.
        // ApplyRestored uses the same end point, so change both together.
        Vector3[] way = [from + new Vector3(1, -0.5f, 0), stars[index].transform.Position - Vector3.UnitZ];
        // For half a second the star grows and fades in on the spot; in the next half it flies,
        // shrinks to LitScale and turns once. The particles wait for the landing.
        Tween.Sequence().Id(TweenId).LinkTo(this)
            .Insert(0, Tween.Scale(star, 1, 0.5f).Ease(Ease.OutBounce))
            .Insert(0, Tween.Alpha(star, 1, 0.5f))
            .Insert(0.5f, Tween.Path(star, way, 0.5f))
            .Insert(0.5f, Tween.Scale(star, LitScale, 0.5f))
            .Insert(0.5f, Tween.Spin(star, -360, 0.5f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                SoundWrapper.Play("play_progress");
                starParticle[index].SetActive(true);
            });
        return ZelqResult.Success;
    }

    /// <summary>For a level that is taken up again: everything as after the stars' flights.</summary>
    public ZelqResult ApplyRestored(ScoreInfo scoreInfo)
    {
        // A flight still under way would overwrite the places and sizes set below.
        Tweens.Complete(TweenId, withCallbacks: false);
        scoreProgress.FillAmount = PartOf(scoreInfo.score);
        for (var i = 0; i < stars.Count; i++)
        {
            var isLit = scoreInfo.score >= scores[i];
            // Unlike SetProgress, this also puts out stars that the score doesn't reach.
            starEffects[i].gameObject.SetActive(isLit);
            starParticle[i].SetActive(isLit);
            if (!isLit)
                continue;
            starEffects[i].transform.Position = stars[i].transform.Position - Vector3.UnitZ;
            starEffects[i].transform.LocalScale = new(LitScale);
            starEffects[i].Color = Tint.White;
            scoreInfo.star = i + 1;
        }
        return ZelqResult.Success;
    }
}
