/*
 * Shows a duck, its foam over the neighbouring cells and its way up or down. UpdateBubbles has to
 * come first, as it stores the bubble whose cell the foam, the depth and the messages to the
 * neighbours depend on. The animation methods start a state and leave NotifyStateChangedAsync
 * running, which tells the neighbours a moment later. CreateCrashEffect is separate: it borrows
 * another duck from the pool just to show the break.
 */
namespace Orbolo;

/// <summary>A duck that comes up with foam over its neighbours, and goes under again.</summary>
public partial class RubberDuckHandler : Component
{
    static readonly int On = Animator.Hash("on");
    static readonly int OnCrash = Animator.Hash("on_crash");
    static readonly int OnDrop = Animator.Hash("on_drop");
    static readonly int OnIdle = Animator.Hash("on_idle");
    static readonly int Off = Animator.Hash("off");
    static readonly int OffCrash = Animator.Hash("off_crash");
    static readonly int OffDrop = Animator.Hash("off_drop");
    static readonly int OffIdle = Animator.Hash("off_idle");

    const float CrashEffectDurationSeconds = 1;

    [Bound] internal GameObject duck = null!;
    [Bound] internal GameObject bubbles = null!;

    /// <summary>By <see cref="NeighborDirection"/>.</summary>
    [Bound] internal GameObject[] foams = new GameObject[6];

    /// <summary>
    /// Set in OnCreate, and CreateCrashEffect relies on that for the duck it takes from the pool.
    /// </summary>
    Animator animator = null!;
    /// <summary>
    /// Null until UpdateBubbles; till then the depth stays and no neighbour is told anything.
    /// </summary>
    Data.Rizuzi? bubbleInfo;

    protected override void OnCreate() => animator = Get<Animator>()!;

    /// <summary>
    /// The event belongs to the class PuzzleCtrl and outlives a duck, so OnDisable has to sign off,
    /// or a duck in the pool would still be called.
    /// </summary>
    protected override void OnEnable() => PuzzleCtrl.OnBoardGenerated += OnBoardGenerated;

    protected override void OnDisable() => PuzzleCtrl.OnBoardGenerated -= OnBoardGenerated;

    [NonTryCatchable]
    void OnBoardGenerated() => AdjustDuckDepth();

    public ZelqResult UpdateBubbles(Data.Rizuzi bubbleInfo)
    {
        this.bubbleInfo = bubbleInfo;
        SetFoamAlphaForEditor();
        bubbles.SetActive(!Coordinate.IsEditMode);
        return UpdateFoamSprites((bubbleInfo.x, bubbleInfo.y), Coordinate.GetNeighborPoints(bubbleInfo.x, bubbleInfo.y));
    }

    /// <summary>In the editor one sees what is below.</summary>
    ZelqResult SetFoamAlphaForEditor()
    {
        if (Coordinate.IsEditMode)
            foreach (var foam in foams)
                if (foam.Get<SpriteView>().Live() is { } look)
                    look.Color = Tint.White with { A = 0.5f };
        return ZelqResult.Success;
    }

    /// <summary>There is foam over each neighbour that the board has, be it empty or not.</summary>
    ZelqResult UpdateFoamSprites(Cell centerPoint, List<Cell> neighborPoints)
    {
        // Put out first, because the duck may have had other neighbours at its last place.
        foreach (var foam in foams)
            foam.SetActive(false);
        foreach (var point in neighborPoints)
        {
            // The direction's number is also the index into foams, so their order in the array
            // must match the enum.
            var direction = Coordinate.GetNeighborDirection(centerPoint, point);
            if (IsValidPoint(point) && direction != NeighborDirection.Invalid)
                foams[(int)direction].SetActive(true);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Even rows hold X from 0 to 10, odd ones only 0 to 9: (10, 2) is valid, (10, 3) isn't. Y has
    /// no upper limit here.
    /// </summary>
    [NonTryCatchable]
    static bool IsValidPoint(Cell point) => point is { X: >= 0, Y: >= 0 } && point.X <= 10 - (point.Y & 1);

    /// <summary>Of ducks side by side none hides behind the other's foam.</summary>
    public ZelqResult AdjustDuckDepth()
    {
        if (Coordinate.IsEditMode || bubbleInfo is null)
            return ZelqResult.Success;

        // One neighbouring duck is enough for -1. Each duck sets only its own depth, so of two
        // side by side both come forward. It needs the neighbours in the grid, hence the call once
        // the board is generated.
        var depth = 0;
        foreach (var (x, y) in NeighborCells.Around(bubbleInfo.x, bubbleInfo.y))
            if (Coordinate.PC.grid.Get(x, y).Live() is { bubbleInfo.Kind: BubbleType.RubberDuck })
                depth = -1;
        duck.transform.LocalPosition = duck.transform.LocalPosition with { Z = depth };
        return ZelqResult.Success;
    }

    /// <summary>
    /// Goes straight to the resting state, without the sound, yet the neighbours are told just as
    /// after PlayAnimation.
    /// </summary>
    public ZelqResult PlayIdleAnimation(bool isOn)
    {
        animator.Play(isOn ? OnIdle : OffIdle);
        NotifyStateChangedAsync(isOn).Forget();
        return ZelqResult.Success;
    }

    public ZelqResult PlayAnimation(bool isOn)
    {
        if (isOn)
            SoundWrapper.Play("rubberduck_bubble");
        animator.Play(isOn ? On : Off);
        NotifyStateChangedAsync(isOn).Forget();
        return ZelqResult.Success;
    }

    /// <param name="isPlayAnim">It falls; else a crash effect stands in for it.</param>
    public ZelqResult PlayCrashAnimation(bool isOn, bool isPlayAnim)
    {
        SoundWrapper.Play("rubberduck_hit");
        // Without the fall this method starts no effect itself; that takes a call of
        // CreateCrashEffect. Either way the neighbours hear that they are uncovered.
        if (isPlayAnim)
            animator.Play(isOn ? OnDrop : OffDrop);
        NotifyStateChangedAsync(isCovering: false).Forget();
        return ZelqResult.Success;
    }

    /// <summary>Tells the neighbours when the foam has reached them, or left.</summary>
    async Task<ZelqResult> NotifyStateChangedAsync(bool isCovering)
    {
        // Holds on to the bubble of this moment, so an UpdateBubbles during the wait doesn't send
        // the message to another cell's neighbours.
        if (bubbleInfo is not { } info || Coordinate.PC == null)
            return ZelqResult.Success;

        await Wait.Seconds(isCovering ? 0.3f : 0.15f, Alive);
        // Looked up again, since the puzzle may have been left during the wait.
        if (Coordinate.PC.Live()?.grid.Live() is not { } grid)
            return ZelqResult.Success;
        foreach (var (x, y) in Coordinate.GetNeighborPoints(info.x, info.y))
        {
            // A cell can have a bubble, a cover, both or neither, and each one present is told.
            grid.Get(x, y).Live()?.OnCoverStateChanged(isCovering);
            grid.GetCover(x, y).Live()?.OnCoverStateChanged(isCovering);
        }
        return ZelqResult.Success;
    }

    /// <summary>A second duck that breaks where the first one stood, at its size.</summary>
    /// <param name="state">0 for one that was under.</param>
    [FailureValue(null)]
    public static RubberDuckHandler? CreateCrashEffect(int state, Transform? parent)
    {
        if (parent == null)
            return null;
        var taken = PoolWrapper.GetItem<RubberDuckHandler>("RubberDuck", Coordinate.PC.effectContainer);
        if (taken.HasError())
            return null;

        var crash = taken.Data;
        crash.transform.Position = parent!.Position;
        // Dividing by the container's scale cancels it out: a size of 0.5 in the world under a
        // container of scale 2 needs a local 0.25.
        crash.transform.LocalScale = parent.WorldScale / crash.transform.Parent!.WorldScale;
        crash.animator.Play(state != 0 ? OnCrash : OffCrash);
        // Not awaited, so the caller gets the duck while it breaks. It goes back to the pool by
        // itself after a second, and the caller shouldn't keep it longer.
        WaitCrashEffect(crash.gameObject).Forget();
        return crash;
    }

    static async Task<ZelqResult> WaitCrashEffect(GameObject go)
    {
        await Wait.Seconds(CrashEffectDurationSeconds);
        // The object may have been destroyed during the wait, for instance with its scene.
        if (go != null)
            PoolWrapper.Abandon(go);
        return ZelqResult.Success;
    }
}
