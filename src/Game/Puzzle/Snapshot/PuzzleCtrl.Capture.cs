/*
 * Copies the running level into a snapshot that the caller hands in. CaptureInto first makes sure
 * that there is a level and a board, describes the level, then lets four steps fill in counters,
 * boosters, launcher and board. CreateBubblesFromSnapshot and ApplyRestoredState read these values
 * back, so a change of meaning here needs its match there.
 */
namespace Orbolo;

// Writing the level down. The play page adds what it knows.
partial class PuzzleCtrl
{
    public ZelqResult CaptureInto(PlaySessionSnapshot? snapshot)
    {
        // Checked before the first field is set, so after a Failure the snapshot is as it came in.
        if (snapshot is null || grid == null || currentLevel is null)
            return ZelqResult.Failure;

        snapshot.gameMode = (int)GameMode;
        snapshot.levelNumber = currentLevel.levelNumber;
        snapshot.DescribeLevel(currentLevel);
        (snapshot.leagueStageNumber, snapshot.leagueSeasonNumber) = GameMode == GameMode.League
            ? (VantrelLeagueHelper.CurStageNumber, VantrelLeagueHelper.CachedSeasonNumber)
            : (PlaySessionSnapshot.NotLeague, PlaySessionSnapshot.NotLeague);
        CaptureCounts(snapshot);
        CaptureBoosters(snapshot);
        CaptureLauncher(snapshot);
        CaptureBoard(snapshot);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void CaptureCounts(PlaySessionSnapshot snapshot)
    {
        snapshot.remainCount = remainCount;
        snapshot.usedMoveCount = moveCount;
        snapshot.tryCount = tryCount;
        snapshot.score = scoreInfo.score;
        snapshot.star = scoreInfo.star;
        // Without a live mission handler the count is 0.
        snapshot.missionButterflyCount = missionHandler.Live()?.CollectedCount ?? 0;
        snapshot.popCombo = scoreInfo.popCombo;
        snapshot.boosterPopCombo = scoreInfo.boosterPopCombo;
        snapshot.dropCombo = scoreInfo.dropCombo;
        snapshot.dropCount = scoreInfo.dropCount;
        snapshot.sessionMatchedBubbles = sessionMatchedBubbles;
        snapshot.sessionDroppedBubbles = sessionDroppedBubbles;
        // Kept by the helper, not by this class. CreateBubblesFromSnapshot sets it again before it
        // adds the icons.
        snapshot.seasonalTokenCount = VantrelRushHelper.SeasonalTokenCount;
    }

    [NonTryCatchable]
    void CaptureBoosters(PlaySessionSnapshot snapshot)
    {
        // Belongs together with dropCount: if this is false while dropCount has reached
        // boosterDropCount, RestoreCombo grants the fire bubble and one more bomb charge.
        snapshot.hasFireBubble = hasFireBubble;
        snapshot.hasBeamBubble = hasBeamBubble;
        snapshot.bombChargeCount = bombChargeCount;
        snapshot.beamChargeCount = beamChargeCount;
        snapshot.hasContinueFire = hasContinueFire;
        snapshot.hasContinueBeam = hasContinueBeam;
        snapshot.isTripleSwap = isTripleSwap;
        snapshot.isReadyBoosterPlaced = IsReadyBoosterPlaced;
        snapshot.hasFreeBoosterUse = isFreeBooster;
        snapshot.usedPaidItem = UsedPaidItem;
        // Saved in any case, but ApplyRestoredState uses it only while the recycler is active.
        snapshot.recyclerCharge = recyclerState.ChargeUnits;
    }

    [NonTryCatchable]
    void CaptureLauncher(PlaySessionSnapshot snapshot)
    {
        snapshot.shooterCreateCount = shooterBubbleCreateCount;
        snapshot.shooter = Slot(shooter);
        snapshot.nextShooter = Slot(nextShooter);
        snapshot.thirdShooter = Slot(thirdShooter);

        // A slot without a live bubble gets colour -1 and EmptyShooterType. ApplyShooter skips
        // that type, so such a slot keeps whatever bubble it has.
        static SnapshotShooter Slot(BubbleHandler? slot) => slot.Live()?.bubbleInfo is { } info
            ? new() { color = info.c, bubbleType = info.t }
            : new() { color = -1, bubbleType = PlaySessionSnapshot.EmptyShooterType };
    }

    [NonTryCatchable]
    void CaptureBoard(PlaySessionSnapshot snapshot)
    {
        // A snapshot that is filled a second time would otherwise hold the cells of both captures.
        snapshot.bubbles.Clear();
        snapshot.covers.Clear();
        snapshot.bonusMoves.Clear();
        snapshot.seasonalIcons.Clear();
        // The order matters, since CreateBubblesFromSnapshot goes through the list from its end.
        foreach (var bubble in grid.AllBubbles(isInScreen: false))
        {
            var info = bubble.bubbleInfo;
            snapshot.bubbles.Add(Cell(info));
            // Tied to its bubble only by x and y, by which the restore looks the bubble up once
            // the board is built.
            if (bubble.bonusMove.Live() is { } bonus)
                snapshot.bonusMoves.Add(new() { x = info.x, y = info.y, addMoveValue = bonus.AddMoveValue, isOnScreen = bonus.IsOnScreen });
            if (bubble.HasSeasonalIcon)
                snapshot.seasonalIcons.Add(new() { x = info.x, y = info.y });
        }
        // The grid looks covers up apart from bubbles, even at the same x and y, so they have
        // their own list. They are created after the bubbles.
        foreach (var cover in grid.AllCovers(isInScreen: false))
            snapshot.covers.Add(Cell(cover.bubbleInfo));

        static SnapshotBubble Cell(Data.Rizuzi info) => new() { x = info.x, y = info.y, color = info.c, bubbleType = info.t };
    }
}
