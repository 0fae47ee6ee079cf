/*
 * Lets a turn run through its phases, each over as soon as it starts. Phases with a returnTime
 * callback go through Now, which reports a time of 0 and then success, so a caller that waits for
 * the time can go on. Cover tests and area queries give fixed answers.
 * ChangeShooterStateAfterMatch and IsMatchTarget work on real state: one resets the launcher, the
 * other compares a bubble with a colour.
 */
namespace Orbolo;

// What the launcher, the aim and the phases of a turn call of the rules of bubbles. A phase that isn't built ends at once.
partial class PuzzleCtrl
{
    // Match, drop and special bubbles
    public ZelqResult Match(Action<float> returnTime) => Now(returnTime);
    public ZelqResult AnimateRemainCount(int changeCount) => ZelqResult.Success;
    public ZelqResult SetUnlinkBubbles() => ZelqResult.Success;
    public ZelqResult Drop(List<BubbleSet> dropBubbleSets, List<BubbleSet> wingBubbleSets) => ZelqResult.Success;
    public ZelqResult StartFly(List<BubbleSet> wingBubbleSets) => ZelqResult.Success;
    public ZelqResult ActivateGenerators(Action<float> returnTime) => Now(returnTime);
    public ZelqResult ActivateLavaBubbles(Action<float> returnTime) => Now(returnTime);
    public ZelqResult ChangeRubberDuck() => ZelqResult.Success;
    public ZelqResult ChangeBubbleWithTurn() => ZelqResult.Success;

    /// <summary>
    /// Writes Stay whatever the state was before, so a second call does no harm. The other steps of
    /// a turn here leave shooterState alone.
    /// </summary>
    public ZelqResult ChangeShooterStateAfterMatch()
    {
        shooterState = ShooterState.Stay;
        return ZelqResult.Success;
    }

    public ZelqResult BoardPosition(bool isStart, Action<float> returnTime) => Now(returnTime);
    public ZelqResult Bounce(GameObject? target, Vector3 offset, float factor, float distance) => ZelqResult.Success;

    /// <summary>
    /// The callback runs before the phase returns, so whatever it writes to must be set up before
    /// the phase is called. It must not be null, and an exception from it reaches the caller in
    /// place of the success.
    /// </summary>
    static ZelqResult Now(Action<float> returnTime)
    {
        returnTime(0);
        return ZelqResult.Success;
    }

    // Covers
    public bool HandleSpiderWebMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y) => true;
    /// <summary>
    /// False, where the spider web and the mud answer true, so the three can't be folded into one
    /// answer.
    /// </summary>
    public bool HandleMysteryHatMatch(BubbleHandler bubble, BubbleHandler cover, int x, int y) => false;
    public bool HandleMudMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y) => true;
    public bool IsDeleteCover(BubbleHandler cover, BubbleHandler bubble) => false;
    public ZelqResult AnimationMatchCoverToScoreUpdate(BubbleHandler bubble, BubbleHandler cover) => ZelqResult.Success;

    // Areas and colours
    public List<Cell> GetBeamArea(bool isSuper) => [];
    /// <summary>
    /// Adds no cell: a list with two points still has two afterwards.
    /// </summary>
    public static ZelqResult CalculateLightningArea(int y, List<Cell> points) => ZelqResult.Success;
    public static ZelqResult CalculateMiniLightningArea(Cell center, List<Cell> points) => ZelqResult.Success;
    public List<Cell> GetArrowLeftUpMatchAreaPoints(Cell start) => [];
    public List<Cell> GetArrowRightUpMatchAreaPoints(Cell start) => [];
    public ZelqResult CheckBubbleGuideArea(Cell point, ref List<Cell> points) => ZelqResult.Success;
    /// <summary>
    /// Plain equality with no wildcard: a matchColor of 2 accepts a target whose bubbleInfo.c is 2
    /// and refuses others. The target must not be null.
    /// </summary>
    public bool IsMatchTarget(BubbleHandler target, int matchColor) => target.bubbleInfo.c == matchColor;
    public static bool IsMatchableWithoutColor(Data.Rizuzi info, BubbleHandler? hitBubble) => false;
    /// <summary>
    /// There isn't even a first step here, unlike GetStepMatchBubble, so check the count before
    /// taking one.
    /// </summary>
    public List<List<BubbleHandler>> GetColorTypeStepMatchBubbles(bool isMatch, BubbleHandler targetBubble, BubbleHandler hitBubble, float offsetTime) => [];

    // Score and end
    public ZelqResult InitComboScore() => ZelqResult.Success;
    public ZelqResult CheckBooster() => ZelqResult.Success;
    public ZelqResult ChargeBomb() => ZelqResult.Success;
    public ZelqResult EndGame() => ZelqResult.Success;
    public IEnumerator CoClearAnimation() { yield break; }
    /// <summary>
    /// The zero vector, for an empty list as well as a filled one.
    /// </summary>
    public Vector3 GetComboPosition(List<Vector3> positions) => default;

    // Launcher
    public ZelqResult CheckRemainShooter() => ZelqResult.Success;
    public ZelqResult ChangeMirrorBubble(Data.Rizuzi? bubble) => ZelqResult.Success;
}
