/*
 * Draws the pieces of the dart game: a balloon, the coins behind it and the dart thrown at it.
 * Each class has a static Build that makes its objects and clips, and the popup copies balloons
 * and darts from switched-off templates. A balloon goes from Default to Reveal when a dart
 * strikes, then to Collected when its coins have reached the counter; one popped on an earlier
 * visit goes straight to Collected. It reports a tap through Tapped and decides nothing itself:
 * the popup books the throw, waits for IsShootComplete on the dart and then calls Reveal.
 */
namespace Orbolo.CarnivalMidway;

public enum CarnivalMidwayBalloonState { Default = 0, Reveal = 1, Collected = 2 }

/// <summary>One balloon of the board, with the coins behind it.</summary>
public class CarnivalMidwayBalloon : Component
{
    const string Idle = "idle", Gone = "00", OpenTrigger = "open", TapTrigger = "tap";

    /// <summary>
    /// Indexed by stage - 1, so Setup takes stages 1 to 3; a further stage needs a colour here as
    /// well as its balloon sprite.
    /// </summary>
    static readonly KeyColour[] StageColours = [KeyColour.Coral, KeyColour.Navy, KeyColour.Grape];

    [Bound] internal CustomButton button = null!;
    [Bound] internal Animator animator = null!;
    [Bound] internal CarnivalMidwaySymbolView symbolView = null!;
    [Bound] internal Image balloonImage = null!;
    [Bound] internal Particles particle = null!;

    public event Action<CarnivalMidwayBalloon>? Tapped;

    public int PositionId { get; private set; }

    public CarnivalMidwayBalloonState State { get; private set; }

    /// <summary>
    /// True for Reveal and Collected alike, so a popped balloon stays closed to taps before and
    /// after its coins fly off.
    /// </summary>
    public bool IsRevealed => State != CarnivalMidwayBalloonState.Default;

    /// <summary>
    /// Leaves State as it is and adds a click handler, so it is meant to run once on a fresh copy.
    /// </summary>
    public void Setup(int positionId, int stage)
    {
        PositionId = positionId;
        gameObject.SetActive(true);
        balloonImage.Sprite = Sprites.Get($"fair_balloon{stage}");
        particle.Colors(StageColours[stage - 1].Light);
        // The sway starts at a different point for each position, so that neighbours do not swing
        // in step: positions 1, 2 and 3 give .37, .74 and .11.
        animator.Play(Idle, from: positionId * .37f % 1);
        button.Clicked.Add(OnClick);
    }

    /// <summary>
    /// A revealed balloon stays shut even when true is passed.
    /// </summary>
    public void SetInteractable(bool interactable) => button.Interactable = interactable && !IsRevealed;

    public void SetClickEnabled(bool enabled) => button.Enabled = enabled;

    public void PlayTapBounce() => animator.SetTrigger(TapTrigger);

    /// <summary>For one that was popped on an earlier visit.</summary>
    public void RevealImmediate()
    {
        SetCollected();
        SetInteractable(false);
        animator.Play(Gone);
    }

    public void Reveal(int coinAmount, bool playSound, bool showSymbolLight)
    {
        // The state turns first, so OnClick already refuses taps while the .12 second burst still
        // plays. The shreds are built switched off and appear here.
        State = CarnivalMidwayBalloonState.Reveal;
        SetInteractable(false);
        if (playSound)
            SoundWrapper.Play("balloonpop_pop");
        animator.SetTrigger(OpenTrigger);
        particle.gameObject.SetActive(true);
        symbolView.Init(coinAmount, showSymbolLight);
    }

    /// <summary>
    /// Hides the whole symbol, rays included. When the popup calls this, the coin seen flying is a
    /// copy under another parent, so it is not affected.
    /// </summary>
    public void SetCollected()
    {
        State = CarnivalMidwayBalloonState.Collected;
        symbolView.gameObject.SetActive(false);
    }

    internal static CarnivalMidwayBalloon Build(Component parent)
    {
        var balloon = parent.Rect("Balloon", 138, 146).Add<CarnivalMidwayBalloon>();
        balloon.Picture("fair_hole");
        // The clips find this object by the name Body, so the two must change together. The hole
        // and the symbol lie outside it, which is why they stay when the burst fades the body and
        // switches it off.
        var body = balloon.Rect("Body", 138, 146);
        body.Add<CanvasGroup>();
        balloon.balloonImage = body.Picture("fair_balloon1").At(0, -8).Scaled(.92f);
        balloon.button = balloon.balloonImage.AsButton();
        balloon.button.Look = ControlLook.None;
        balloon.symbolView = CarnivalMidwaySymbolView.Build(balloon).Off();
        balloon.particle = balloon.Rect("Shreds").Off().Add<Particles>().Sparks(130, 18);
        balloon.animator = balloon.Add<Animator>()
            .State(Idle, Clip.Loop(2.6f).Part("Body").Angle((0, -3), (1.3f, 3), (2.6f, -3)))
            .State(Gone, new Clip().Part("Body").Active((0, false)))
            .TriggerState(TapTrigger, new Clip(.2f).Part("Body").Scale((0, 1), (.08f, .9f), (.2f, 1)))
            .TriggerState(OpenTrigger, new Clip(.12f)
                .Part("Body").Scale((0, 1), (.12f, 1.35f)).Alpha((0, 1), (.12f, 0)).Active((0, true), (.12f, false)));
        return balloon;
    }

    void OnClick()
    {
        if (!IsRevealed)
            Tapped?.Invoke(this);
    }
}

/// <summary>The coins that a balloon hid.</summary>
public class CarnivalMidwaySymbolView : Component
{
    [Bound] internal Label amountText = null!;
    [Bound] internal GameObject coinObj = null!, lightObj = null!;

    /// <summary>
    /// An amount below 1 hides the figure. The rays need both showLight and at least 20 coins: 20
    /// with true lights them, 15 does not, and 30 with false does not either.
    /// </summary>
    public void Init(int amount, bool showLight)
    {
        gameObject.SetActive(true);
        amountText.gameObject.SetActive(amount >= 1);
        amountText.SetNumber(amount);
        lightObj.SetActive(showLight && amount >= CarnivalMidwayMinigamePopup.JackpotCoinThreshold);
    }

    internal static CarnivalMidwaySymbolView Build(Component parent)
    {
        var view = parent.Rect("Symbol", 0, 0).Add<CarnivalMidwaySymbolView>();
        view.lightObj = view.Rays(220, KeyColour.Honey.Light).gameObject;
        var coin = view.Icon("img_coin_l", 84);
        view.coinObj = coin.gameObject;
        // The figure is a child of the coin, so it is copied and hidden together with coinObj when
        // the coins fly.
        view.amountText = coin.Words("", 40, KeyColour.Honey, 90).At(0, -34);
        return view;
    }
}

/// <summary>A thrown dart. Its place is where it sticks.</summary>
public class CarnivalMidwayDart : Component
{
    const string ShootTrigger = "shoot", ShootEmptyTrigger = "shootempty", EndTrigger = "end";

    [Bound] internal Animator animator = null!;

    /// <summary>
    /// Turned true by the flight clip through OnShootHit, .22 seconds in, while the dart still
    /// quivers until .5. The popup waits on it to pop the balloon at the moment of impact.
    /// </summary>
    public bool IsShootComplete { get; private set; }

    /// <param name="isHit">It strikes harder, and quivers more.</param>
    public void Shoot(Vector3 worldPosition, bool isHit)
    {
        IsShootComplete = false;
        Begin(worldPosition, isHit ? ShootTrigger : ShootEmptyTrigger);
    }

    /// <summary>
    /// Puts a dart from an earlier visit in place with no flight. IsShootComplete is not set on
    /// this path.
    /// </summary>
    public void Restore(Vector3 worldPosition) => Begin(worldPosition, EndTrigger);

    /// <summary>
    /// The clip calls this by name.
    /// </summary>
    public void OnShootHit() => IsShootComplete = true;

    public void Hide() => gameObject.SetActive(false);

    internal static CarnivalMidwayDart Build(Component parent)
    {
        var dart = parent.Rect("Dart", 0, 0).Add<CarnivalMidwayDart>();
        dart.Rect("Body", 0, 0).Picture("fair_dart").Scaled(.6f).transform.LocalAngles = new(0, 0, -142);
        dart.animator = dart.Add<Animator>()
            .TriggerState(EndTrigger).TriggerState(ShootEmptyTrigger, Flight(quiver: 3)).TriggerState(ShootTrigger, Flight(quiver: 6));
        return dart;

        // The quiver scales the swings after impact: 3 gives angles of 9, -6, 3 and 0, while 6
        // gives 18, -12, 6 and 0.
        static Clip Flight(float quiver) => new Clip(.5f).Call(.22f, nameof(OnShootHit)).Part("Body")
            .Move((0, new Vector2(200, -520)), (.22f, Vector2.Zero, Ease.Linear))
            .Scale((0, 2.6f), (.22f, 1, Ease.Linear))
            .Angle((0, -16), (.22f, 0), (.28f, 3 * quiver), (.36f, -2 * quiver), (.43f, quiver), (.5f, 0));
    }

    void Begin(Vector3 worldPosition, string trigger)
    {
        transform.Position = worldPosition;
        // Copies come from a switched-off template, so the dart is placed, then switched on, and
        // then triggered.
        gameObject.SetActive(true);
        animator.SetTrigger(trigger);
    }
}
