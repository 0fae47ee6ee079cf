/*
 * Runs one reward chest from its creation to its opening. Create must succeed first, since without
 * a chest the poses and openings do nothing. A caller then either places the chest closed, moves
 * it and calls OpenAsync, or poses it partway into its opening clip with PoseAtOpening and goes on
 * with OpenFromOpeningAsync. Two flags carry the pose from the one call to the next, and each move
 * ends at the scale that chestRoot had before it was first touched.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>The chest of one of the event's own reward popups: makes it, holds it in a pose, moves it and opens it.</summary>
public sealed class AncientPulseChestPresenter : ICopiedWithObject
{
    const string ItemsPath = "center/Items";

    internal string? templateName = nameof(TreasureChest);

    /// <summary>Holds the chest, and is what moves.</summary>
    internal Transform? chestRoot;
    /// <summary>
    /// Used only when the chest is a TreasureChest.
    /// </summary>
    internal Sprite? capOpenSprite, capCloseSprite, bodySprite;

    RewardChestBase? chest;
    /// <summary>
    /// Local position and scale of chestRoot before the first move, valid once Root() has run.
    /// </summary>
    Vector3 rootHomePosition, rootHomeScale = Vector3.One;
    /// <summary>
    /// isAnimatorHeld means that the chest stands at the start of its clip, isOpeningPosed that it
    /// stands partway in. The opening methods read and clear them.
    /// </summary>
    bool rootHomeCached, isAnimatorHeld, isOpeningPosed;
    int createdRewardCount;
    float openingStartSeconds, openingNormalizedTime, openingRemainingSeconds;

    public bool HasChest => chest != null;

    /// <summary>
    /// Takes its depth from the noted home, so Root() must be called before this is read.
    /// </summary>
    Vector3 CenterTarget => new(GrandChestCenterPosition, rootHomePosition.Z);

    /// <summary>Six rewards take the places of seven.</summary>
    public static int ResolveClipNumber(int count) => count == 6 ? 7 : Math.Clamp(count, 1, RewardChestBase.MostRewards);

    /// <summary>
    /// The clip follows the number of rewards: 3 gives clip 3, 6 gives clip 7, 0 gives clip 1, and
    /// anything above MostRewards gives the last one.
    /// </summary>
    public static string ResolveStateName(int count) => TreasureChest.OpenOnlyState(ResolveClipNumber(count));

    public static string ResolveTrigger(int count) => ResolveStateName(count).ToLowerInvariant();

    /// <summary>
    /// All checks come before the template is used, so a missing root, an empty reward list or an
    /// unknown template logs an error and leaves the chest field as it was.
    /// </summary>
    public ZelqResult Create(IReadOnlyList<RewardInfo>? rewards, int sortingOrder)
    {
        var name = string.IsNullOrEmpty(templateName) ? nameof(TreasureChest) : templateName;
        if (chestRoot == null)
            return Fail("chestRoot 가 배선되지 않았습니다.");
        if (rewards is not { Count: > 0 })
            return Fail("보상 목록이 비었습니다.");
        if (Templates.Get(name) is not { } template)
            return Fail($"Resources/{name} 을 찾을 수 없습니다.");

        chest = template.Create<RewardChestBase>(chestRoot);
        chest.transform.LocalPosition = Vector3.Zero;
        chest.Get<SortingGroup>().Live()?.Order = sortingOrder;
        // Remembered for HoldClosedPose, which is given no count of its own.
        createdRewardCount = rewards.Count;
        var result = chest.Initialize(rewards, RewardChestBase.EventType.None, 1);
        if (!result.HasError())
            (chest as TreasureChest).Live()?.SetSprites(capOpenSprite, capCloseSprite, bodySprite);
        return result;

        static ZelqResult Fail(string reason)
        {
            DebugWrapper.LogError("AncientPulseChestPresenter.Create::" + reason);
            return ZelqResult.Failure;
        }
    }

    public IEnumerable<RewardDrawer> GetAllDrawers() => chest.Live()?.GetDrawers() ?? [];

    public List<RewardDrawer> GetActiveDrawers() =>
        [.. GetAllDrawers().Where(static cell => cell != null && cell.gameObject.ActiveInHierarchy)];

    public void Freeze() => chest.Live()?.FreezeAnimator();

    public void HideBody() => (chest as TreasureChest).Live()?.HideChestBody();

    public void ReverseItemDrawOrder()
    {
        // Each child in turn goes to the front: A B C becomes B A C, then C B A. The array is a
        // copy, since the loop reorders the very children it walks through.
        foreach (var cell in chest.Live()?.transform.FindChild(ItemsPath).Live()?.Children.ToArray() ?? [])
            cell.SetAsFirstSibling();
    }

    /// <summary>Stands closed where the caller's chest stood.</summary>
    public void PlaceAtSource(Vector3 worldPosition, Vector3 worldScale)
    {
        // Root() notes the home here, before the next lines overwrite the position and scale.
        if (Root().Live() is not { } root)
            return;
        root.Position = worldPosition;
        // The scale is given in world terms and is converted for the parent of the root.
        root.LocalScale = IconFlyAnimator.LocalScaleFor(root.Parent!, worldScale);
        HoldClosedPose();
    }

    public void PlaceAtCenter()
    {
        if (Root().Live() is not { } root)
            return;
        root.LocalPosition = CenterTarget;
        root.LocalScale = rootHomeScale;
    }

    public void HoldClosedPose()
    {
        chest.Live()?.PoseAtClipStart(ResolveStateName(createdRewardCount));
        isAnimatorHeld = true;
    }

    /// <param name="alignTo">The corners of a chest's body that this one is to cover.</param>
    public void PoseAtOpening(int rewardCount, Vector3[]? alignTo)
    {
        // Root() is called for its side effect as well: the home must be known before AlignBodyTo
        // can shift the root.
        if (chest == null || Root() == null)
            return;
        var state = ResolveStateName(rewardCount);
        if (alignTo is not null)
        {
            // The body is aligned in the pose at the start of the clip, and only then is the clip
            // moved on to its opening.
            chest.PoseAtClipStart(state);
            AlignBodyTo(alignTo);
        }
        // A clip of 2 s posed at 0.25 gives a start of 0.5 s and leaves 1.5 s to play.
        openingNormalizedTime = chest.PoseAtClipTime(state, GrandChestOpenStartSeconds, out var length);
        openingStartSeconds = openingNormalizedTime * length;
        openingRemainingSeconds = length - openingStartSeconds;
        isOpeningPosed = true;
    }

    public void AlignBodyTo(Vector3[] corners) => (chest as TreasureChest).Live()?.AlignBodyTo(corners, chestRoot!);

    /// <summary>From its source to its own place.</summary>
    public Task MoveToCenterAsync() =>
        Root() == null ? Task.CompletedTask : MoveAsync(rootHomePosition, 0, ChestHandoffDuration, RewardPopEase);

    public Task MoveRootToCenterAsync(float delay, float duration) =>
        Root() == null ? Task.CompletedTask : MoveAsync(CenterTarget, delay, duration, TransitionEase);

    public Task OpenAsync(int rewardCount)
    {
        if (chest == null)
            return Task.CompletedTask;
        // A held chest plays its clip from the start; one that isn't held is opened through its
        // trigger. The flag is cleared first, so the hold counts for one opening only.
        var wasHeld = isAnimatorHeld;
        isAnimatorHeld = false;
        return wasHeld ? chest.PlayFromClipStart(ResolveStateName(rewardCount)) : chest.OpenChest(ResolveTrigger(rewardCount));
    }

    public Task OpenFromOpeningAsync(int rewardCount, bool moveToCenter)
    {
        if (chest == null)
            return Task.CompletedTask;
        // Without an earlier pose the chest is posed now, as the times used below come from
        // PoseAtOpening.
        if (!isOpeningPosed)
            PoseAtOpening(rewardCount, null);
        isOpeningPosed = false;

        var state = ResolveStateName(rewardCount);
        // If the rest of the clip has no lid sound of its own, it is played here; otherwise it
        // would be heard twice.
        if (!chest.HasSoundEventAfter(state, Sound.ChestLidOpen, openingStartSeconds))
            SoundWrapper.Play(Sound.ChestLidOpen);
        var opening = chest.PlayFromClipTime(state, openingNormalizedTime);
        if (!moveToCenter)
            return opening;

        // Times count from the start of the clip. Posed at 0.5 s with 1.5 s left, the end is 2 s;
        // a move start of 0.8 s and a ratio of 0.5 give a move of 0.6 s after a delay of 0.3 s.
        // The clamp keeps the start of the move within the part that still plays.
        var end = openingStartSeconds + openingRemainingSeconds;
        var moveStart = Math.Clamp(GrandChestMoveStartSeconds, openingStartSeconds, end);
        var moveSeconds = (end - moveStart) * Math.Clamp(GrandChestCenterArriveRatio, .05f, 1);
        return Wait.All(opening, MoveRootToCenterAsync(moveStart - openingStartSeconds, moveSeconds));
    }

    /// <summary>Notes its home before it is first moved.</summary>
    Transform? Root()
    {
        if (chestRoot != null && !rootHomeCached)
        {
            rootHomePosition = chestRoot.LocalPosition;
            rootHomeScale = chestRoot.LocalScale;
            rootHomeCached = true;
        }
        return chestRoot;
    }

    async Task MoveAsync(Vector3 position, float delay, float duration, Ease scaleEase)
    {
        var root = chestRoot!;
        // Two moves of the same root would pull against each other. The sequence below carries the
        // root as its id so that this call finds it.
        Tweens.Kill(root);
        // With neither delay nor duration the end pose is set at once, without a tween.
        if (delay <= 0 && duration <= 0)
        {
            root.LocalPosition = position;
            root.LocalScale = rootHomeScale;
            return;
        }
        await Tween.Sequence().Id(root).LinkTo(root)
            .Wait(Math.Max(0, delay))
            .Append(Tween.MoveLocal(root, position, duration).Ease(TransitionEase))
            .Join(Tween.Scale(root, rootHomeScale, duration).Ease(scaleEase))
            .Await(root.Alive);
    }
}
