namespace Orbolo;

/// <summary>Shows one bubble, on the board or in the launcher, or a cover.</summary>
public partial class BubbleHandler : Component, IHideAnimator
{
    /// <summary>A colour that is drawn when the board is built.</summary>
    public const int RandomColor = 99;

    public const float BubblePosZ = 0;

    /// <summary>Covers stand in front of their bubbles.</summary>
    public const float CoverPosZ = -1;

    // The seconds of lava.
    public const float LavaPreDelay = 0.4f;
    public const float LavaPostDelay = 0.4f;
    public const float LavaAnimationDelay = 0.35f;

    static readonly int OpenState = Animator.Hash("open");
    static readonly int CloseState = Animator.Hash("close");
    static readonly int IdleState = Animator.Hash("idle");
    static readonly int DropState = Animator.Hash("drop");
    static readonly int FlyState = Animator.Hash("fly");
    static readonly int OpenIdleState = Animator.Hash("openIdle");
    static readonly int CloseIdleState = Animator.Hash("closeIdle");
    static readonly int MoveState = Animator.Hash("move");
    static readonly int ArriveState = Animator.Hash("arrive");

    /// <summary>The board's own record: what changes in it shows here at once.</summary>
    internal Data.Rizuzi bubbleInfo = null!;
    internal BubbleState state;

    /// <summary>Of the child that moves; absent for plain bubbles.</summary>
    internal Animator? animator;
    [Bound] internal GameObject shadow = null!;
    [Bound] internal SpriteView sprite = null!;
    internal GameObject? spriteGo;
    internal Transform? spriteTr;
    [Bound] internal SpriteView sprite2 = null!;
    internal GameObject? sprite2Go;

    /// <summary>The coloured bubble inside a shell.</summary>
    [Bound] internal SpriteView bubbleIn = null!;
    internal GameObject? bubbleInGo;
    internal Transform? bubbleInTr;
    internal GameObject? iceShine;
    [Bound] internal Particles smokeParticle = null!;
    [Bound] internal Particles cloudDeathParticle = null!;
    internal GameObject? etc;

    /// <summary>The children of a type hang here.</summary>
    [Bound] internal Transform centerTf = null!;
    internal BlackholeHandler? blackhole;
    internal GameObject? tailParticle;
    internal DropTailHandler? dropTailParticle;
    internal BonusMoveBubbleHandler? bonusMove;
    internal OrbHandler? orbHandler;

    /// <summary>Only there while it falls.</summary>
    internal PhysicsBody? rigid;
    internal CircleCollider? col;

    internal int matchScore;
    internal int dropScore;

    /// <summary>The bubble that set this one off in this turn.</summary>
    internal BubbleHandler? hitBubble;
    internal FairyHandler? fairyHandler;

    /// <summary>Seconds after the start of the match at which this one pops.</summary>
    internal float effectTime;
    internal bool isChange = true;

    /// <summary>The colour that this one matches as; -1 for none.</summary>
    internal int matchedColor;

    internal BubbleRendererController? rendererController;

    /// <summary>For the level editor, which makes it where it is needed.</summary>
    internal Label? effectTimeText;
    internal ShooterGuideEffectHandler? itemShooterEffect;
    internal ButterflyHandler? butterflyHandler;
    internal bool isButterflyRevealed;
    internal SeasonalCollectIcon? seasonIcon;
    internal bool HasSeasonalIcon;
    internal bool isHiding;
    internal CancellationTokenSource? disableTimerCts;

    public RubberDuckHandler? RubberDuckHandler { get; set; }

    /// <summary>It goes whatever hits it has left.</summary>
    public bool ForceDestroy { get; set; }

    public Transform CenterTf => centerTf;
    public Label? EffectTimeText => effectTimeText;
}
