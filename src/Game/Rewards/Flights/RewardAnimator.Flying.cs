/*
 * Sends the reward cells on their way, coins in one method and everything else in another, with a
 * short delay between launches. Both go through Fly, which runs a scale sequence beside a move and
 * on arrival hides the cell, either whole or only its picture with a particle burst.
 * EndActionInCommon then plays the sound, nudges the target and calls the arrival action. Launches
 * are not awaited, so flights overlap, and the methods return after fixed delays rather than on
 * the last arrival.
 */
namespace Orbolo;

public partial class RewardAnimator
{
    const string CoinSoundName = "common_getcoin", ItemSoundName = "common_getitem";
    const float SoundInterval = .04f;

    /// <summary>A cell swells like this as it sets off.</summary>
    const float LiftScale = 1.2f, LiftTime = .2f;

    [SkipExecTimeCheck]
    async Task<ZelqResult> MoveCoinObjectsAsync(
        IReadOnlyList<RewardDrawer>? coinObjs, Transform? coinEndTr, CoinStatusBarHandler? coinStatusBarHandler, Action? endCallback,
        bool useExistingScale, float endScaleFactor)
    {
        if (coinObjs is not { Count: > 0 })
            return ZelqResult.Success;
        // The last cell in the list leaves first, as visit 0. Even visits get particles, so five
        // coins give three bursts.
        foreach (var (visit, coin) in coinObjs.Reverse().Index())
        {
            // Checked on each round, because a cell can be destroyed during the delays.
            if (coin == null)
                continue;
            var scale = useExistingScale ? coin.transform.LocalScale.X : AnimationItemScale;
            // For a cell at scale 1 and an end factor of .5, the coin swells to 1.2 and shrinks to
            // .5.
            Fly(coin, coinEndTr, scale * LiftScale, scale * endScaleFactor, hasParticle: visit % 2 == 0, endCallback, coinStatusBarHandler);
            await ControllableDelay(DelayInterval);
        }
        return await ControllableDelay(TrailingInterval);
    }

    /// <summary>Badge packs come last, from the lowest grade up.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> MoveItemObjectsAsync(
        IReadOnlyList<RewardDrawer>? rewardObjs, Transform? itemEndTr, Transform? profileEndTr, Action? profileEndCallback,
        bool useExistingScale, IReadOnlyList<CollectionPendingPack>? collectionPacks = null)
    {
        if (rewardObjs is not { Count: > 0 })
            return ZelqResult.Success;
        // Other items get key 0 and the sort is stable, so they keep their order. The + 1 puts
        // even a pack of grade 0 behind them: keys 3, 0, 1 come out as 0, 1, 3.
        var cells = rewardObjs
            .Where(static cell => cell != null && !string.IsNullOrEmpty(cell.ItemId))
            .OrderBy(static cell => CollectionPackItem.TryParse(cell.ItemId, out var grade) ? (int)grade + 1 : 0)
            .ToList();

        var packsStay = false;
        foreach (var (index, cell) in cells.Index())
        {
            if (cell == null)
                continue;
            if (IsPack(cell) && collectionPacks is null)
            {
                // Waits once, at the first pack that stays, for the items launched before it to
                // land. At index 0 nothing has been launched, so there is nothing to wait for.
                if (!packsStay && index > 0)
                    await ControllableDelay(MoveMilliseconds);
                packsStay = true;
                continue;
            }
            LaunchItemObject(
                cell, index, useExistingScale, itemEndTr, profileEndTr, profileEndCallback, IsPack(cell) ? collectionPacks : null);
            await ControllableDelay(DelayInterval);
        }
        // When packs stayed behind, the wait above has been done already. Otherwise a given pack
        // list asks for the full move time, since those packs open on arrival.
        return packsStay ? ZelqResult.Success : await ControllableDelay(collectionPacks is not null ? MoveMilliseconds : TrailingInterval);
    }

    /// <param name="skipOpenPacks">The cell is a badge pack, and these open when it arrives.</param>
    [NonTryCatchable]
    void LaunchItemObject(
        RewardDrawer cell, int index, bool useExistingScale, Transform? itemEndTr, Transform? profileEndTr, Action? profileEndCallback,
        IReadOnlyList<CollectionPendingPack>? skipOpenPacks)
    {
        // Never null here, as the caller drops cells without an id. Id and count are read now
        // because the arrival actions run later.
        var itemId = cell.ItemId!;
        var count = cell.Count;
        var now = cell.transform.LocalScale.X;
        // Frames go to the profile at a constant scale and return early, so itemEndOf and
        // onItemArrived are not called for them.
        if (itemId.StartsWith(RewardManifest.FramePrefix, StringComparison.Ordinal))
        {
            var frameScale = useExistingScale ? now : AnimationItemFrameScale;
            Fly(cell, profileEndTr, frameScale, frameScale, hasParticle: false, profileEndCallback);
            return;
        }

        var target = itemEndOf?.Invoke(itemId).Live() ?? itemEndTr;
        Action arrived = () => onItemArrived?.Invoke(itemId);
        // Flying packs aim for the collection button if there is one. Their arrival action
        // replaces the usual one, so onItemArrived is not called for them.
        if (skipOpenPacks is not null)
        {
            target = RewardLobby.CollectionButton.Live() ?? target;
            arrived = () => CollectionPackInbox.OpenWithoutPresentation(itemId, count, skipOpenPacks);
        }
        var scale = useExistingScale ? now : AnimationItemScale;
        // With overrideStartScale the lift starts from the cell's present scale: at .5 it swells
        // to .6 and then goes to the end scale. When itemEndOf is set each item bursts, otherwise
        // those with an even index.
        Fly(cell, target, (overrideStartScale ? now : scale) * LiftScale, scale, hasParticle: index % 2 == 0 || itemEndOf is not null,
            arrived);
    }

    /// <summary>Without a target the cell ends where it stands.</summary>
    [NonTryCatchable]
    void Fly(
        RewardDrawer cell, Transform? target, float liftScale, float endScale, bool hasParticle, Action? arrived,
        CoinStatusBarHandler? coinBar = null)
    {
        var node = cell.transform;
        Tween.Sequence().Id(node).LinkTo(node)
            .Append(Tween.Scale(node, liftScale, LiftTime))
            .Append(Tween.Scale(node, endScale, ScaleAnimationTime));
        // The target's position is read once, at launch, so a target that moves later is not
        // followed.
        Tween.Move(node, (target.Live() ?? node).Position, MoveAnimationTime).Ease(Ease.InBack).OnComplete(() =>
        {
            if (hasParticle)
                OnMoveAnimationEndWithParticle(cell, target, arrived, coinBar);
            else
                OnMoveAnimationEnd(cell, target, arrived, coinBar);
        });
    }

    ZelqResult OnMoveAnimationEnd(RewardDrawer cell, Transform? target, Action? arrived, CoinStatusBarHandler? coinBar = null)
    {
        cell.gameObject.SetActive(false);
        return EndActionInCommon(cell, target, arrived, coinBar);
    }

    ZelqResult OnMoveAnimationEndWithParticle(RewardDrawer cell, Transform? target, Action? arrived, CoinStatusBarHandler? coinBar = null)
    {
        // Off and on again, so that a burst that was already active starts anew.
        cell.SetActiveGainParticle(false);
        cell.SetActiveGainParticle(true);
        // Only the picture goes; the cell stays active because the particles belong to it.
        cell.SetActiveIcon(false);
        // A profile item has no picture to hide, but a view.
        cell.ReleaseProfileViews();
        return EndActionInCommon(cell, target, arrived, coinBar);
    }

    ZelqResult EndActionInCommon(RewardDrawer cell, Transform? target, Action? arrived, CoinStatusBarHandler? coinBar)
    {
        // The count runs to the wallet's full total from the first coin on, not up by one coin's
        // share.
        if (IsCoin(cell))
            coinBar.Live()?.AnimateText(Wallet.GetItemCount(Common.ITEM_COIN));
        SoundWrapper.Play(IsCoin(cell) ? CoinSoundName : ItemSoundName, SoundInterval);
        if (target != null)
        {
            // Ends a punch that is still running, so the scale read next is the resting one.
            // Otherwise quick arrivals would each measure from a target already squeezed.
            Tweens.Complete(target, withCallbacks: false);
            Tween.PunchScale(target, -.1f * target.LocalScale, .3f);
        }
        arrived?.Invoke();
        return ZelqResult.Success;
    }
}
