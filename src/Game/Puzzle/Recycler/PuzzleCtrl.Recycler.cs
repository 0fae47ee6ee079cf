namespace Orbolo;

// The bubble recycler and its gifts.
partial class PuzzleCtrl
{
    /// <summary>With fewer colours left the next bubble may have the one that was just put in.</summary>
    public const int MinColorsToAvoidInsertedColor = 3;

    public const float GiftAppearLightLifetime = 2;

    /// <summary>For developers: an insert also counts for the beam.</summary>
    public static bool CheatRecyclerInsertResetsBeam;

    internal readonly BubbleRecyclerState recyclerState = new();
    public BubbleRecyclerState RecyclerState => recyclerState;

    internal bool isRecyclerInsertTurn;
    internal bool isRecyclerInsertShot;
    internal bool isMiniLightningShot;

    /// <summary>The bubble that flies into the machine.</summary>
    internal BubbleHandler? insertedShooter;
    internal Vector3 insertedShooterScale;

    /// <summary>Only set while the launcher is refilled after an insert.</summary>
    internal int? recyclerInsertedColor;

    /// <summary>Colour bubbles in the level's file.</summary>
    internal int recyclerBoardColorCount;

    internal readonly BubbleHandler?[] giftBubbles = new BubbleHandler?[2];
    internal Tween? giftHoldTween;
    internal readonly GameObject?[] giftAppearLights = new GameObject?[2];

    public bool IsRecyclerActive { get; set; }
    public int RecyclerUnlockLevel { get; set; } = 341;

    /// <summary>A test of the level editor decides by the level's number.</summary>
    internal bool isRecyclerByLevelNumber;

    /// <summary>In the level that introduces the recycler the launcher keeps its colours.</summary>
    internal bool keepsRecyclerLevelColors;

    public BubbleRecyclerView? RecyclerView { get; internal set; }

    public Action<string>? onRecyclerUse;

    /// <summary>Whether the machine became full, and what to call when the page is done with it.</summary>
    public Action<bool, Action>? onRecyclerInserted;

    internal bool isMiniLightningAreaEval;

    /// <summary>The current touch began on the machine.</summary>
    internal bool isRecyclerTouch;
}
