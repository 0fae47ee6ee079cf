namespace Orbolo;

// Aim, path and touch area.
partial class PuzzleCtrl
{
    internal Camera? viewCamera;
    internal Vector3 shooterDirection;

    /// <summary>The direction of the guide that was last drawn; zero or infinity force a new one.</summary>
    internal Vector3 prevShooterDirection;

    /// <summary>How often the path bounces off the walls.</summary>
    public int reflectCount { get; internal set; }

    /// <summary>Where a bubble's centre touches the left wall.</summary>
    public float minX { get; set; } = -5;

    /// <summary>Where a bubble's centre touches the right wall.</summary>
    public float maxX { get; set; } = 5;

    /// <summary>Guide dots in use.</summary>
    internal int directionCount;
    [Bound] internal List<SpriteView> directions = [];

    /// <summary>The guide dot of each colour.</summary>
    internal readonly string[] normalSpriteNames =
    [
        "obj_guideline_red", "obj_guideline_green", "obj_guideline_blue", "obj_guideline_orange",
        "obj_guideline_pink", "obj_guideline_sky", "obj_guideline_yellow", "obj_guideline_purple",
    ];

    internal readonly List<Vector3> movePaths = [];

    /// <summary>The places in <see cref="movePaths"/> where the path bounces.</summary>
    internal readonly List<int> bounceSound = [];

    internal readonly ParkingStateInfo parkingStateInfo = new();
    public ParkingStateInfo ParkingState => parkingStateInfo;

    internal List<Cell> cachedGuidePoints = [];
    internal Cell cachedGuidePoint = (-1, -1);
    internal readonly List<GuideArea> guideAreas = [];
    internal ShooterGuidelineCalculator guidelineCalculator = null!;

    /// <summary>What hides parts of itself while the player aims.</summary>
    internal readonly HashSet<IHideAnimator> hideAnimator = [];

    /// <summary>The launcher board, which carries the touch area.</summary>
    [Bound] internal GameObject shooterBoard = null!;

    /// <summary>Its bottom edge ends the touch area.</summary>
    [Bound(Optional = true)] internal RectTransform? touchAreaTopBound;
    internal float touchAreaTopMarginRatio = 0.12f;
    internal HitBox? touchAreaCollider;
    internal Canvas? touchAreaTopBoundCanvas;

    /// <summary>The top of the touch area, from 0 at the bottom of the window to 1.</summary>
    internal float touchAreaTopViewportY = 1;

    internal bool isAimBlockedTouch;

    /// <summary>When the screen was last touched, whatever lay on it.</summary>
    double lastTouchTime;

    /// <summary>The board's way into view was already sped up.</summary>
    internal bool isMoveFastPlay;

    internal readonly TouchInfoLogger touchInfoLogger = new();
    internal float gamepadAimAngle = 90;
    internal bool wasGamepadAiming;
}
