/*
 * Describes the body of a saved level once for both directions, so that writing and reading can't
 * drift apart. SnapshotBody.Transfer hands each field by reference to an ISnapshotTransfer, which
 * either writes the value out or replaces it with the one it reads. Lists go through a
 * SnapshotElement, which does the same for a single item. No names or tags are passed along, so a
 * value is known only by its place in the sequence.
 */
namespace Orbolo.PlaySessionRestore;

/// <summary>Writes fields, or reads them into the same places.</summary>
interface ISnapshotTransfer
{
    void Number(ref int value);
    void Flag(ref bool value);

    /// <summary>A count or a coordinate, which is never negative.</summary>
    void Natural(ref int value);
    /// <summary>
    /// Takes the list itself by reference, because a reader puts a new one in its place.
    /// </summary>
    void List<T>(ref List<T> list, SnapshotElement<T> element);

    // What a reader refuses.
    void CheckShooter(SnapshotShooter shooter);
    /// <summary>
    /// Called after the values have been transferred, since a reader knows them only then.
    /// </summary>
    void CheckCell(int x, int y);
    void CheckBubble(int type, int color);
}

/// <summary>
/// The item comes by reference so that a reader can fill in a blank one and then add it to the
/// list.
/// </summary>
delegate void SnapshotElement<T>(ISnapshotTransfer via, ref T item);

/// <summary>The order of the fields in the file. It differs from that of the record and must never change.</summary>
[NonTryCatchable]
static class SnapshotBody
{
    /// <summary>
    /// formatVersion must be the one that the bytes were written with, or reading stops too early
    /// or runs past the last field. gameMode and levelNumber are not among these fields.
    /// </summary>
    public static void Transfer(ISnapshotTransfer via, PlaySessionSnapshot of, int formatVersion)
    {
        via.Number(ref of.levelBubbleCount);
        via.Number(ref of.levelCoverCount);
        via.Number(ref of.levelMoveCount);
        via.Number(ref of.levelColorCount);
        via.Number(ref of.levelButterflyCount);
        via.Number(ref of.leagueStageNumber);
        via.Number(ref of.leagueSeasonNumber);
        via.Number(ref of.remainCount);
        via.Number(ref of.usedMoveCount);
        via.Number(ref of.score);
        via.Number(ref of.star);
        via.Number(ref of.tryCount);
        via.Number(ref of.missionButterflyCount);
        via.Number(ref of.originMissionBubble);
        via.Number(ref of.popCombo);
        via.Number(ref of.boosterPopCombo);
        via.Number(ref of.dropCombo);
        via.Number(ref of.dropCount);
        via.Number(ref of.seasonalTokenCount);
        via.Flag(ref of.hasFireBubble);
        via.Flag(ref of.hasBeamBubble);
        via.Number(ref of.bombChargeCount);
        via.Number(ref of.beamChargeCount);
        via.Flag(ref of.hasEarnedAddMove);
        via.Flag(ref of.firstContinuePopupLevel);
        via.Flag(ref of.premiumPassBuyBonusContinueLevel);
        via.Flag(ref of.usedPaidItem);
        via.Flag(ref of.isReadyBoosterPlaced);
        via.Flag(ref of.hasContinueBeam);
        via.Flag(ref of.hasContinueFire);
        via.Flag(ref of.isTripleSwap);
        via.Flag(ref of.doubleTicketBuffActive);
        via.Flag(ref of.doubleTicketDeducted);
        via.Flag(ref of.hasFreeBoosterUse);
        via.Number(ref of.ballChangeCount);
        via.Number(ref of.sessionMatchedBubbles);
        via.Number(ref of.sessionDroppedBubbles);
        via.Number(ref of.collectEventCountInGame);
        via.Number(ref of.seasonPassCountInGame);
        via.Flag(ref of.superBoosterRestoreChance);
        via.Flag(ref of.continueWasFree);
        via.Number(ref of.earnMoveCount);
        via.Flag(ref of.isRetryAfterFail);
        via.Flag(ref of.isLeagueFirstTryEntry);
        via.Number(ref of.playTimeCentiseconds);
        via.Number(ref of.shooterCreateCount);
        TransferLauncher(via, of);

        // Items keep their order, on which the rebuilding of the board relies.
        via.List(ref of.bubbles, Bubble);
        via.List(ref of.covers, Bubble);
        via.List(ref of.bonusMoves, BonusMove);
        via.List(ref of.seasonalIcons, Point);

        // Later formats only added fields at the end.
        if (formatVersion >= 15)
        {
            // With format 14 the body ends after seasonalIcons, and these two keep the values that
            // the record already had. Format 15 has both, and format 16 has recyclerCharge after
            // them.
            via.Number(ref of.coinContinueCount);
            via.Number(ref of.rewardContinueCount);
        }
        if (formatVersion >= 16)
            via.Number(ref of.recyclerCharge);
    }

    /// <summary>
    /// All six numbers pass before the first check, so the checks may move without a change to the
    /// file, but the numbers may not.
    /// </summary>
    static void TransferLauncher(ISnapshotTransfer via, PlaySessionSnapshot of)
    {
        Shooter(via, ref of.shooter);
        Shooter(via, ref of.nextShooter);
        Shooter(via, ref of.thirdShooter);
        via.CheckShooter(of.shooter);
        via.CheckShooter(of.nextShooter);
        via.CheckShooter(of.thirdShooter);
    }

    /// <summary>
    /// Type first, then colour; Bubble below has them the other way round. Both are signed, as an
    /// empty slot has colour -1.
    /// </summary>
    static void Shooter(ISnapshotTransfer via, ref SnapshotShooter item)
    {
        via.Number(ref item.bubbleType);
        via.Number(ref item.color);
    }

    /// <summary>
    /// Serves bubbles and covers alike, so both obey the same limits. The cell is checked before
    /// type and colour, which decides the reason given when several are wrong.
    /// </summary>
    static void Bubble(ISnapshotTransfer via, ref SnapshotBubble item)
    {
        via.Natural(ref item.x);
        via.Natural(ref item.y);
        via.Number(ref item.color);
        via.Number(ref item.bubbleType);
        via.CheckCell(item.x, item.y);
        via.CheckBubble(item.bubbleType, item.color);
    }

    /// <summary>
    /// Only the cell is checked, not whether a bubble lies there; the restore passes over a cell
    /// without one.
    /// </summary>
    static void BonusMove(ISnapshotTransfer via, ref SnapshotBonusMove item)
    {
        via.Natural(ref item.x);
        via.Natural(ref item.y);
        via.Number(ref item.addMoveValue);
        via.Flag(ref item.isOnScreen);
        via.CheckCell(item.x, item.y);
    }

    static void Point(ISnapshotTransfer via, ref SnapshotPoint item)
    {
        via.Natural(ref item.x);
        via.Natural(ref item.y);
        via.CheckCell(item.x, item.y);
    }
}
