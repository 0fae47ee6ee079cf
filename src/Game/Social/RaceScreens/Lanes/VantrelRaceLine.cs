/*
 * Moves a kart by stretching a gauge: the gauge's right anchor is the kart's place, and the kart
 * hangs on that edge. GetRaceLineMaxAnchor turns a score into an anchor, and Drive turns the
 * anchor back into a score while the tween runs. MoveRaceAsync lands on the exact values before it
 * calls back. Build ties gauge, trail and kart together, and leaves name card and rank on the lane
 * itself.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A kart on the right edge of a gauge.</summary>
public class VantrelRaceLine : BaseRaceLine
{
    /// <summary>
    /// VantrelRaceProgressPopup stacks its lanes by this height, so a change here moves the whole
    /// track.
    /// </summary>
    public const float Height = 131;
    /// <summary>
    /// EndAnchorMaxX is the gauge's right edge at the goal: .9 * 690 = 621 from the lane's left,
    /// against 310.5 at the start.
    /// </summary>
    const float Width = 690, EndAnchorMaxX = .9f;

    /// <summary>
    /// Build indexes this by lane, so it needs at least as many colours as RaceLook.Lanes.
    /// </summary>
    static readonly KeyColour[] trailColours = [KeyColour.Leaf, KeyColour.Coral, KeyColour.Sky, KeyColour.Grape, KeyColour.Honey];

    [Bound] internal VantrelRaceUserInfo userInfo = null!;
    [Bound] internal Animator animator = null!;

    /// <summary>The flag of a racer who has finished.</summary>
    [Bound] internal Image ClearImg = null!;

    [Bound] internal GameObject gaugeBG = null!;

    /// <summary>The dust behind a kart that moves.</summary>
    [Bound] internal GameObject arrow = null!;

    /// <summary>The part of the lane's width at which a kart's nose stands before its first point.</summary>
    internal float startAnchorMaxX = .45f;

    protected override IRaceHelper RaceHelper { get; } = new VantrelRaceAdapter();
    protected override RaceUserInfo Racer => userInfo;

    float Place
    {
        get => userInfo.gaugeRect.AnchorMax.X;
        set => userInfo.gaugeRect.AnchorMax = userInfo.gaugeRect.AnchorMax with { X = value };
    }

    public override ZelqResult MoveRaceImmediately(int scoreVal)
    {
        Place = GetRaceLineMaxAnchor(scoreVal);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public override async Task<ZelqResult> MoveRaceAsync(int scoreVal, float duration, Action? callback, CancellationToken token) =>
        await Quietly.Run(async () =>
        {
            // SetDefault may have hidden score and gauge, and the kart can't be seen moving
            // without them.
            SetActiveProgressLevel(true);
            SetActiveProgressLine(true);
            arrow.SetActive(true);
            // The target and the duration are worked out from the place before the first step.
            await Tween.Value(Place, GetRaceLineMaxAnchor(scoreVal), GetAnimationDuration(scoreVal, duration), Drive)
                .Ease(Ease.Linear).LinkTo(this).Await(token);
            if (this == null || token.IsCancellationRequested)
                return;
            // Sets the exact place and score at the end, rather than relying on the score that
            // Drive derives from the anchor.
            MoveRaceImmediately(scoreVal);
            userInfo.SetScore(scoreVal);
            arrow.SetActive(false);
            callback?.Invoke();
        });

    /// <summary>
    /// A quarter of the time is fixed and the rest grows with the distance. Five points of 15 are a
    /// third of the track and take .25 + .75 / 3 = .5 of the duration; the full track takes all of
    /// it. It measures from the current place, so ask before the kart moves.
    /// </summary>
    public override float GetAnimationDuration(int scoreVal, float duration) =>
        duration * (.25f + .75f * Math.Abs(GetRaceLineMaxAnchor(scoreVal) - Place) / (EndAnchorMaxX - startAnchorMaxX));

    public override ZelqResult SetActiveProgressLine(bool val) => Show(userInfo.progressLine, val);

    public override ZelqResult PlayAnimation(string trigger)
    {
        animator.SetTrigger(trigger);
        return ZelqResult.Success;
    }

    public override ZelqResult SetClearImage(bool isMe)
    {
        // A finished lane shows its flag, golden for the player, and loses the groove behind the
        // gauge.
        ClearImg.SetShown(true);
        ClearImg.Color = isMe ? KeyColour.Honey.Light : Pal.White;
        return Show(gaugeBG, false);
    }

    protected override Sprite MarkOf(int rank) => Sprites.Get($"race_box_{rank}");

    internal static VantrelRaceLine Build(Component parent, int index)
    {
        var isMine = index == 0;
        var lane = parent.Rect($"Lane {index + 1}", Width, Height).Add<VantrelRaceLine>();
        var info = lane.userInfo = lane.Add<VantrelRaceUserInfo>();
        lane.gaugeBG = lane.Box("rush_round_pill", 380, 10).Tinted(Pal.LagoonDark with { A = .2f }).At(30, -42).gameObject;

        var gauge = info.gaugeRect = lane.Rect("Gauge").Fill();
        // Pulls the right edge back from the full width that Fill gave; the left edge stays on the
        // lane's.
        gauge.AnchorMax = new(lane.startAnchorMaxX, 1);
        var trail = gauge.Box("rush_round_pill", 0, 0).Tinted(trailColours[index].Base).Rect;
        trail.AnchorMin = new(0, .5f);
        trail.AnchorMax = new(1, .5f);
        // The trail begins 160 from the left and ends 100 before the gauge's right edge, so it
        // grows with the gauge: 50.5 long at the start, 361 at the goal.
        trail.OffsetMin = new(160, -28);
        trail.OffsetMax = new(-100, -14);
        // Half the kart's width of 130 to the left, so its nose touches the gauge's edge.
        var kart = gauge.Rect("Kart", 130, 100).At(-65, -4, ChildAlign.MiddleRight);
        lane.arrow = kart.Icon("event_cloud", 70).At(-84, -28).Off().gameObject;
        kart.Icon($"race_kart_{index}", 130).Bobbing(1.5f, .5f);
        info.progressLine = gauge.gameObject;
        info.profileCard = kart.PlayerPicture(58).At(-8, 30);
        info.AddScore(kart, isMine).At(50, 42);
        lane.ClearImg = kart.Icon("race_flag", 56).At(-70, 36).Off();
        lane.animator = kart.Add<Animator>().State("idle").TriggerState("open", new Clip(.5f).Scale((0, 1), (.2f, 1.2f), (.5f, 1)));

        var card = lane.Box(isMine ? "card_mine" : "card", 170, 64).At(85, 0, ChildAlign.MiddleLeft);
        info.myNameTMP = card.PlainName(26, 148).At(0, 2);
        info.buffering = card.Buffering();
        info.AddRank(lane, "race_box_1", 76).At(-36, 0, ChildAlign.MiddleRight);
        return lane;
    }

    /// <summary>
    /// Clamped, so a score past the goal stays at .9 and a negative one at .45. The cast keeps the
    /// division from dropping fractions: 5 of 15 gives .6.
    /// </summary>
    float GetRaceLineMaxAnchor(int score) =>
        float.Lerp(startAnchorMaxX, EndAnchorMaxX, Math.Clamp((float)score / RaceHelper.MaxScore, 0, 1));

    [CalledPerFrame]
    void Drive(float place)
    {
        Place = place;
        // The inverse of GetRaceLineMaxAnchor. The cast cuts off, so a point counts only once it
        // is reached, and .001 keeps a rounding error such as 4.9999 from showing 4 instead of 5.
        userInfo.SetScore((int)((place - startAnchorMaxX) / (EndAnchorMaxX - startAnchorMaxX) * RaceHelper.MaxScore + .001f));
    }
}
