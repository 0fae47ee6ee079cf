/*
 * Plays the fall of the balls to the places held in ballStates. PlayDrop, which OnEnable starts by
 * default, makes sure the places are known, deals out sprites and puts one fall per ball into a
 * single sequence. That sequence, dropSequence, is shared: it is killed before balls are posed
 * anew, or the old tweens would go on moving them. ResetToFinalState skips the fall and shows the
 * end of it.
 */
namespace Orbolo;

/// <summary>One tube. Heights are those of a ball's middle, from the middle of the tube's object.</summary>
public sealed record CylinderSettings(
    string childName, int ballCount, int maxColumns = 3, float innerWidth = 125, float topY = 45, float dropStartY = 120)
{
    /// <summary>
    /// The spacings are upper limits, which Pile narrows when a tube is too small for them.
    /// </summary>
    public float bottomY = -90, spacingX = 38, spacingY = 36;
    public float startDelay = 0;
}

/// <summary>Balls drop into three tubes and pile up, each time it is switched on. Every ball knows its place beforehand.</summary>
public partial class ShowdownLiveBallDropView : Component
{
    /// <summary>
    /// Holds all that a fall needs, so a drop can be replayed without working out the places again.
    /// Delay and duration are in seconds, counted from the start of the sequence.
    /// </summary>
    sealed record BallState(
        Image image, Vector2 destination, float destinationRotation, Vector3 baseScale, float startY, float duration, float delay);

    [Bound(Optional = true)] internal Image? ballTemplate;

    /// <summary>The balls rest where the template has put them, instead of in rows that are worked out.</summary>
    internal bool useAuthoredLayout = true;
    internal Vector2 ballSize = new(50, 50), landingScale = new(1.08f, .9f);
    internal float positionJitter = 2.5f, rotationJitter = 12;
    internal int randomSeed = 724;
    internal List<Sprite?> ballSprites = [];
    internal bool randomizeSpritesOnPlay = true, playOnActivate = true, useSquash = true;
    internal float fallHeight = 210, fallDuration = .34f, dropInterval = .065f, squashDuration = .12f;
    internal Ease fallEase = Ease.InQuad;
    /// <summary>
    /// The names must match those of child objects of this view, because the balls' containers are
    /// looked up by them.
    /// </summary>
    internal CylinderSettings[] cylinders = [new("left", 9), new("center", 15, 4, 155, 75, 155), new("right", 7)];

    readonly List<BallState> ballStates = [];
    Tween dropSequence;
    int spriteRandomizeCount;

    /// <summary>The tubes on their drums; its own place is the foot of the middle one.</summary>
    public static ShowdownLiveBallDropView Build(Component parent)
    {
        var view = parent.Rect("Tubes", 0, 0).Add<ShowdownLiveBallDropView>();
        view.useAuthoredLayout = false;
        view.ballSize = new(43, 43);
        view.ballSprites = [Sprites.Get("showdown_ball"), Sprites.Get("showdown_ball_sky"), Sprites.Get("showdown_ball_pink")];
        Tube("left", -194, -14, "showdown_tube_small");
        Tube("right", 194, -14, "showdown_tube_small");
        Tube("center", 0, 0, "showdown_tube");
        // The template hangs under the view and not in a tube, so it isn't counted as a ball. It
        // stays off; EnsurePoolSize switches its copies on.
        view.ballTemplate = view.Icon("showdown_ball", 43).Off();
        return view;

        void Tube(string name, float x, float foot, string glass)
        {
            // With bottomY at -90 the lowest ball's middle lies 22 above the foot, about half of a
            // 43 high ball.
            view.Rect(name).At(x, foot + 112);
            view.Picture(glass).At(x, foot + 70);
        }
    }

    public Tween PlayDrop()
    {
        dropSequence.Kill();
        // Authored places are read only once, since a replay may find the balls in mid-fall.
        // Computed places are worked out anew for each drop.
        if (!useAuthoredLayout || ballStates.Count == 0)
            FindPlaces();
        if (randomizeSpritesOnPlay)
            RandomizeBallSprites();

        dropSequence = Tween.Sequence().LinkTo(this);
        foreach (var ball in ballStates)
            InsertFall(ball);
        return dropSequence;
    }

    /// <summary>
    /// ResetToFinalState looks for places only when it has none, so they are refreshed here first.
    /// </summary>
    public void GenerateLayout()
    {
        FindPlaces();
        ResetToFinalState();
    }

    /// <summary>Every ball at rest.</summary>
    public void ResetToFinalState()
    {
        dropSequence.Kill();
        if (ballStates.Count == 0)
            FindPlaces();
        foreach (var ball in ballStates)
            Pose(ball, ball.destination.Y, ball.destinationRotation, alpha: 1);
    }

    public void RandomizeBallSprites()
    {
        if (ballStates.Count == 0)
            FindPlaces();
        Sprite[] candidates = [.. ballSprites.OfType<Sprite>()];
        // Without any sprite to choose from, the images keep the ones they have.
        if (candidates.Length == 0)
            return;
        // The count gives two deals within the same millisecond different seeds. The places don't
        // depend on this seed.
        var chance = new SeededRandom((int)(long)(Time.Real * 1000) ^ InstanceId ^ (397 * ++spriteRandomizeCount));
        foreach (var ball in ballStates)
            ball.image.Sprite = candidates[chance.Next(candidates.Length)];
    }

    protected override void OnEnable()
    {
        if (playOnActivate)
            PlayDrop();
    }

    protected override void OnDisable() => dropSequence.Kill();

    /// <summary>
    /// X comes from the destination even at the start of a fall, so a ball drops straight down.
    /// </summary>
    static void Pose(BallState ball, float y, float angle, float alpha)
    {
        ball.image.Rect.AnchoredPosition = ball.destination with { Y = y };
        ball.image.Rect.LocalAngle = angle;
        ball.image.Rect.LocalScale = ball.baseScale;
        ball.image.Alpha = alpha;
    }

    void InsertFall(BallState ball)
    {
        var rect = ball.image.Rect;
        // The ball waits unseen above its place, tilted by rotationJitter, and turns to its final
        // angle as it falls. The sign depends on its side of the tube.
        Pose(ball, ball.startY, ball.destinationRotation + (ball.destination.X >= 0 ? -rotationJitter : rotationJitter), alpha: 0);
        dropSequence
            .InsertCall(ball.delay, () => ball.image.Alpha = 1)
            .Insert(ball.delay, Tween.MoveAnchored(rect, ball.destination, ball.duration).Ease(fallEase))
            .Insert(ball.delay, Tween.Rotate(rect, ball.destinationRotation, ball.duration).Ease(fallEase));
        if (!useSquash)
            return;

        // The squash begins on landing: of .12 s, .048 go to flattening the ball and .072 to
        // springing back to its base scale.
        var landing = ball.delay + ball.duration;
        dropSequence
            .Insert(landing, Tween.Scale(rect, ball.baseScale * new Vector3(landingScale, 1), .4f * squashDuration).Ease(Ease.OutQuad))
            .Insert(landing + .4f * squashDuration, Tween.Scale(rect, ball.baseScale, .6f * squashDuration).Ease(Ease.OutBack));
    }
}
