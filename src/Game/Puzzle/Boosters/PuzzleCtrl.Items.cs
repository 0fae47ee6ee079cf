namespace Orbolo;

// Item balls and boosters.
partial class PuzzleCtrl
{
    /// <summary>Dropped bubbles that charge the fire booster.</summary>
    public const int boosterDropCount = 25;

    /// <summary>Turns with a pop that charge the beam booster.</summary>
    public const int boosterComboCount = 7;

    /// <summary>From so full a gauge on its hint bubble shows.</summary>
    public const float HintBubbleStartGauge = 0.7f;

    /// <summary>Between the effects of the bubbles that an item reaches.</summary>
    public const float BubbleEffectTimeOffset = 0.03f;

    // The ready boosters' seconds of growing, holding and bouncing.
    public const float ScaleAnimationSpeed = 0.5f;
    public const float WaitAnimationSpeed = 0.15f;
    public const float BounceAnimationSpeed = 0.3f;

    /// <summary>The animation that the beam shot plays.</summary>
    internal static readonly int PlayState = Animator.Hash("play");

    internal bool hasFireBubble;
    internal bool hasBeamBubble;

    /// <summary>A fire ball of a continue waits.</summary>
    public bool hasContinueFire { get; set; }

    /// <summary>A beam of a continue waits.</summary>
    public bool hasContinueBeam { get; set; }

    internal bool isUnlockFire;
    internal bool isUnlockLightning;
    internal bool isUnlockRainbow;
    internal bool isUnlockBeam;

    public int FireChargedRemainCount { get; set; } = -1;
    public int BeamChargedRemainCount { get; set; } = -1;

    internal int beamChargeCount;
    internal int bombChargeCount;
    internal int increaseBombGaugeCount;

    internal bool _canChangeItem = true;

    /// <summary>The launcher may take an item; not while butterflies or sparks fly.</summary>
    public bool CanChangeItem
    {
        get => _canChangeItem && _pendingNestAnimCount < 1 && _activeSparkDotCount < 1;
        set => _canChangeItem = value;
    }

    // The boosters that were chosen before the level.
    internal bool isTripleSwap
    {
        get;
        set
        {
            field = value;
            thirdSeat.Live()?.SetActive(value);
            beamComboProgress.Live()?.hintBubble.anchorRoot.AnchoredPosition = BoosterButton.HintPlace(isAboveThirdSeat: value);
        }
    }
    internal bool isSuperBomb;
    internal bool isSuperBeam;

    internal bool needToPlaceReadyBooster;
    internal (bool IsMagicBomb, bool IsWaterBalloon, bool ConsumeMagicBomb, bool ConsumeWaterBalloon) pendingReadyBoosterInfo;
    internal int readyBoosterAttemptVersion;
    public bool IsReadyBoosterPlaced { get; internal set; }
    internal int readyBoosterLayoutLocks;
    internal Vector3 ReadyBoosterStartPos = new(0, -2, -1);

    /// <summary>Seconds of a ready booster's flight.</summary>
    internal float MoveAnimationSpeed = 0.5f;

    [Bound] internal ComboProgress fireComboProgress = null!;
    [Bound] internal ComboProgress beamComboProgress = null!;

    /// <summary>Between the pops of a colour group, step by step.</summary>
    internal float matchAniTime = 0.064f;
}
