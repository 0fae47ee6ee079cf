namespace Orbolo;

// What the play page and the features follow a level by.
partial class PuzzleCtrl
{
    /// <summary>Moves left, after they changed.</summary>
    public Action<int>? onRemainCount;

    /// <summary>Moves left, right after <see cref="onRemainCount"/>.</summary>
    public Action<int>? onMoveLeft;

    /// <summary>By how much a bubble changed the moves left.</summary>
    public event Action<int>? onRemainCountChanged;

    /// <summary>The moves that bonus time has counted down to.</summary>
    public Action<int>? onClearRemainCount;

    /// <summary>Before the first shot of the level has changed anything.</summary>
    public Action? onFirstShot;

    /// <summary>Shots fired in this level, after one was parked.</summary>
    public Action<int>? onParkBubble;

    /// <summary>Dropped bubbles with those that fall now, and the bomb's charge count.</summary>
    public Action<int, int>? onWillChargeBomb;

    public Action? onGenerateShooter;
    public Action? onButterflyArrivedAtNest;
    public Action<BubbleHandler>? onSparkDotArrivedAtSlot;
    public Action<ScoreInfo>? onPuzzleClear;
    public Action? onPuzzleFail;
    public Action? onPuzzleReady;

    /// <summary>The item's type name, whether it was charged, whether it was paid for.</summary>
    public Action<string, bool, bool>? onUseItem;

    /// <summary>Magic bomb, water balloon; then which of them to take from the player's stock.</summary>
    public Action<bool, bool, bool, bool>? onReadyBoosterApplied;

    public Action? onItemReset;
    public Action<int>? onBoosterFire;
    public Action<int>? onBoosterBeam;
    public Action? onClearAnimation;

    /// <summary>A bubble of this type and colour popped.</summary>
    public Action<GameMode, int, int>? onPopBubble;

    /// <summary>Whether the tutorials that count shots go on after an item of this type.</summary>
    public Func<BubbleType, bool>? isNeedToSkipTutorial;

    internal void RaiseRemainCountChanged(int change) => onRemainCountChanged?.Invoke(change);
}
