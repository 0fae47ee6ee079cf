/*
 * Moves a balloon up a vertical lane as its score grows. HeightOf turns a score into a height
 * between three marker points, and Rise applies it. MoveRaceImmediately jumps there, while
 * MoveRaceAsync tweens the height and the score label together and ends with Finish once the goal
 * is reached. Build hangs the whole lane from a rect without size, so its parts are placed by
 * their distance below that point.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A balloon that rises with its stars.</summary>
public class StarRaceLine : BaseRaceLine
{
    /// <summary>
    /// The same for any distance: MoveRaceAsync and GetAnimationDuration both ignore the duration
    /// they are given, and have to agree for callers that time themselves by it.
    /// </summary>
    const float AnimationDuration = 1.5f;

    [Bound] internal StarRaceUserInfo userInfo = null!;
    [Bound(Optional = true)] internal Animator? animator;
    [Bound] internal Transform racer = null!;

    /// <summary>Where the balloon stands without a star, one short of the goal, and at the goal.</summary>
    [Bound] internal Transform startPosition = null!, endPosition = null!, finishPosition = null!;

    /// <summary>The star that it reaches for.</summary>
    [Bound] internal Image rewardBoxImg = null!;

    protected override IRaceHelper RaceHelper { get; } = new StarRaceAdapter();
    protected override RaceUserInfo Racer => userInfo;

    public override ZelqResult MoveRaceImmediately(int scoreVal)
    {
        Rise(HeightOf(scoreVal));
        // The star waits only while the goal is still ahead. The score label is left alone here.
        return Show(rewardBoxImg.gameObject, scoreVal < RaceHelper.MaxScore);
    }

    [SkipExecTimeCheck]
    public override async Task<ZelqResult> MoveRaceAsync(int scoreVal, float duration, Action? callback, CancellationToken token) =>
        await Quietly.Run(async () =>
        {
            // Read before the tween starts, because SetScore overwrites CurrentProgressLevel at
            // each step.
            var fromScore = userInfo.CurrentProgressLevel;
            var fromHeight = racer.LocalPosition.Y;
            var toHeight = HeightOf(scoreVal);
            await Tween.Value(0f, 1f, AnimationDuration, part =>
            {
                Rise(float.Lerp(fromHeight, toHeight, part));
                // Rounds to the nearest star: from 4 to 6, a part of .3 gives 4.6 and shows 5.
                userInfo.SetScore((int)MathF.Round(float.Lerp(fromScore, scoreVal, part)));
            }).Ease(Ease.InOutSine).LinkTo(this).Await(token);
            // The lane may be gone or the move cancelled by the time the wait ends; then neither
            // the callback nor the finish may run.
            if (this == null || token.IsCancellationRequested)
                return;
            // Before Finish, so that Finish has the last word on the star and the rank.
            callback?.Invoke();
            if (scoreVal >= RaceHelper.MaxScore)
                Finish();
        });

    public override float GetAnimationDuration(int scoreVal, float duration) => AnimationDuration;

    public override ZelqResult PlayAnimation(string trigger)
    {
        animator.Live()?.SetTrigger(trigger);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Two digits, so rank 1 gives list_medal_01, the picture that Build starts with.
    /// </summary>
    protected override Sprite MarkOf(int rank) => Sprites.Get($"list_medal_{rank:00}");

    internal static StarRaceLine Build(Component parent, int index)
    {
        var isMine = index == 0;
        var lane = parent.Rect($"Lane {index + 1}", 0, 0).Add<StarRaceLine>();
        var info = lane.userInfo = lane.Add<StarRaceUserInfo>();
        if (isMine)
            lane.Box("card_face", 130, 690).Tinted(Pal.White with { A = .16f }).At(0, -700);
        lane.Box("race_dots", 12, 648).Tinted(Pal.White with { A = isMine ? .8f : .4f }).At(0, -706).Mode = ImageMode.Tiled;
        lane.startPosition = Point("Start", 930);
        lane.endPosition = Point("End", 490);
        lane.finishPosition = Point("Finish", 440);
        lane.rewardBoxImg = lane.Icon("race_star", 54).At(0, -366);
        lane.rewardBoxImg.With<VantrelRaceRotate>(turn => turn.zSpeed = -24);

        // Starts level with the Start point but is an object of its own, since Rise moves it and
        // the marker must stay.
        lane.racer = Point("Racer", 930);
        // Three nested objects keep the motions apart: Rise moves the racer, the bobbing moves the
        // balloon, and the animator scales the body.
        var balloon = lane.racer.Rect("Balloon", 120, 190).Bobbing(4, 2.2f + index * .3f).Rect("Body", 120, 190);
        info.racer = balloon.gameObject;
        balloon.Icon($"race_balloon_{index}", 190);
        info.profileCard = balloon.PlayerPicture(54).At(0, -50);
        info.AddScore(balloon, isMine).At(0, 40);
        info.AddRank(balloon, "list_medal_01", 48).At(44, -62);
        lane.animator = balloon.Add<Animator>().State("idle").TriggerState("open")
            .State("up", new Clip(.6f).Scale((0, 1), (.25f, 1.2f), (.6f, 1)));

        // Belongs to the lane and not to the balloon, so name and buffering mark stay visible
        // while the balloon is hidden.
        var card = lane.Box(isMine ? "card_mine" : "card", 134, 56).At(0, -1076);
        info.myNameTMP = card.PlainName(22, 116).At(0, 2);
        info.buffering = card.Buffering();
        return lane;

        Transform Point(string name, float y) => lane.Rect(name, 0, 0).At(0, -y);
    }

    /// <summary>
    /// Scores below the goal are spread evenly from start to end, and the goal has its own place.
    /// With a MaxScore of 15, a score of 7 is 7 / 14 of the way: 710 below the lane's origin,
    /// between 930 and 490. Math.Max keeps the divisor from being 0 when MaxScore is 1.
    /// </summary>
    float HeightOf(int score) => score >= RaceHelper.MaxScore
        ? finishPosition.LocalPosition.Y
        : float.Lerp(startPosition.LocalPosition.Y, endPosition.LocalPosition.Y, score / Math.Max(1f, RaceHelper.MaxScore - 1));

    [CalledPerFrame]
    void Rise(float height) => racer.LocalPosition = racer.LocalPosition with { Y = height };

    void Finish()
    {
        if (RaceHelper.FinishSoundName is { Length: > 0 } sound)
            SoundWrapper.Play(sound, minimumInterval: 1);
        animator.Live()?.Play("up");
        rewardBoxImg.SetShown(false);
        SetRankVisible(false);
    }
}
