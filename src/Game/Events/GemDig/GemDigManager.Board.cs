/*
 * Runs the Gem Dig board: a tap opens a tile, may complete a gem and may thereby clear the case.
 * OnTileTap is the way in; it places the gems if the first tap decides their position, opens the
 * tile, checks gem and case, then charges a pickaxe and saves. The board lives in UserData as a
 * flat array indexed by row * BoardCols + column, next to the gems and claim flags. TileTapResult
 * collects what happened, because a cleared case has already been replaced by the next board when
 * the tap returns.
 */
namespace Orbolo;

/// <summary>What a tap has brought about.</summary>
public record struct TileTapResult()
{
    public GemDigMineralData? FoundMineral;
    /// <summary>
    /// Minus 1 stands for no gem, as 0 is a valid index. The initializer runs for new
    /// TileTapResult() but not for default, which gives 0.
    /// </summary>
    public int MineralIndex = -1;
    public bool StageCleared, IsFinalStage;
    public int ClearedStageCase, ClearedStagePickaxeReward, StagePickaxesUsed, StageDiscoveredMineralCount, StageTotalMineralCount;
}

// Taps, found gems and cleared cases.
public sealed partial class GemDigManager
{
    /// <summary>On the last case the pickaxes are enough for all the ice.</summary>
    public bool IsMaxPickaxe => UserData is { currentStageCase: GemDigCaseConfig.MaxCaseNumber, tileRevealed: { } tiles }
        && UserData.pickaxes >= tiles.Count(isRevealed => !isRevealed);

    internal CaseData CurrentCase => GemDigCaseConfig.GetCase(UserData.currentStageCase);

    public TileTapResult OnTileTap(int tileRow, int tileCol)
    {
        var result = new TileTapResult();
        if (!Settings.StateAllowsActive || UserData.pickaxes < 1 || UserData.isFinished)
            return result;
        var caseData = CurrentCase;
        // Comes before the index is tested, as that test needs an array of the case's own length.
        EnsureTileRevealed(caseData);
        var tiles = UserData.tileRevealed!;
        var index = tileRow * caseData.BoardCols + tileCol;
        // An open tile is refused here, so tapping it again costs no pickaxe.
        if (index < 0 || index >= tiles.Length || tiles[index])
            return result;

        using var _ = Preferences.Together();
        // The gems must be in place before the tile counts as open, since the discovery check
        // below looks them up.
        PlaceMineralsOnFirstTap(tileRow, tileCol, caseData);
        tiles[index] = true;
        DetectMineralDiscovery(tileRow, tileCol, caseData, ref result);
        if (CheckStageClear())
            ProcessStageClear(ref result, grantRewards: true);
        // Every tap that gets this far costs one pickaxe, whether or not it finds anything.
        UserData.pickaxes--;
        Save();
        return result;
    }

    public bool CheckStageClear() => UserData.IsCurrentStageClear();

    public override void PrepareNewStage()
    {
        var caseData = CurrentCase;
        UserData.tileRevealed = new bool[caseData.TileCount];
        isFirstTapDone = false;
        // A guaranteed case gets gems without a place until its first tap; the others are laid out
        // at once.
        if (caseData.GuaranteeFirstTap)
            UserData.minerals = UnplacedMinerals(caseData);
        else
            PlaceRandomMinerals(caseData);
    }

    /// <returns>The pickaxes among them.</returns>
    static int GrantStageRewards(int stageCase)
    {
        var rewards = GemDigCaseConfig.GetCaseRewards(stageCase);
        if (stageCase == GemDigCaseConfig.MaxCaseNumber)
            RewardManager.GiveRewardsEarn("event_gemdig_final", "event_gemdig_final", rewards);
        else
            RewardManager.GiveRewardsEarn("event_gemdig", "event_gemdig_stage", rewards);
        // Counts the pickaxes alone, which the tap result reports as ClearedStagePickaxeReward.
        return TokenRecords.CountIn(rewards, GemDigUserData.PickaxeId);
    }

    bool DoesBoardFitCase()
    {
        // The lengths are compared first, because Zip would silently skip surplus gems. Each gem
        // must have the size of its spec and lie wholly on the board: one 3 wide on 4 columns may
        // start at column 0 or 1.
        var board = CurrentCase;
        return UserData.tileRevealed?.Length == board.TileCount && UserData.minerals?.Length == board.Minerals.Length
            && UserData.minerals.Zip(board.Minerals).All(pair => pair.First is { startRow: >= 0, startCol: >= 0 } gem
                && gem.width == pair.Second.Width && gem.height == pair.Second.Height
                && gem.startRow <= board.BoardRows - gem.height && gem.startCol <= board.BoardCols - gem.width);
    }

    void EnsureTileRevealed(CaseData caseData)
    {
        // An array of the wrong length is replaced by a closed board, which drops whatever it had
        // revealed.
        if (UserData.tileRevealed?.Length != caseData.TileCount)
            UserData.tileRevealed = new bool[caseData.TileCount];
    }

    void PlaceMineralsOnFirstTap(int tileRow, int tileCol, CaseData caseData)
    {
        if (!isFirstTapDone && caseData.GuaranteeFirstTap)
            PlaceMineralsWithGuarantee(tileRow, tileCol);
        // Set on cases without the guarantee too, and reset by PrepareNewStage. If it stayed
        // false, each further tap on a guaranteed case would place the gems anew.
        isFirstTapDone = true;
    }

    void DetectMineralDiscovery(int tileRow, int tileCol, CaseData caseData, ref TileTapResult result)
    {
        var minerals = UserData.minerals ?? [];
        var index = Array.FindIndex(minerals, mineral => !mineral.isDiscovered && mineral.ContainsTile(tileRow, tileCol));
        // A gem counts as found only with its last tile, so a 2 by 2 gem takes four opened tiles.
        // This relies on OnTileTap having opened the current one already.
        if (index < 0 || !IsMineralFullyRevealed(minerals[index], caseData.BoardCols))
            return;
        minerals[index].isDiscovered = true;
        result.FoundMineral = minerals[index];
        result.MineralIndex = index;
        result.StageTotalMineralCount = minerals.Length;
        result.StageDiscoveredMineralCount = minerals.Count(mineral => mineral.isDiscovered);
    }

    bool IsMineralFullyRevealed(GemDigMineralData mineral, int boardCols) =>
        mineral.Tiles(boardCols).All(tile => UserData.tileRevealed![tile]);

    void ProcessStageClear(ref TileTapResult result, bool grantRewards)
    {
        var stageCase = UserData.currentStageCase;
        // Each open tile cost one pickaxe, so their number is the number used. It must be taken
        // before PrepareNewStage puts a new array in place.
        result.StagePickaxesUsed = UserData.tileRevealed!.Count(isRevealed => isRevealed);
        result.StageCleared = true;
        result.ClearedStageCase = stageCase;
        result.IsFinalStage = stageCase == GemDigCaseConfig.MaxCaseNumber;
        // Uses the case number copied above, as currentStageCase is read afresh when the next
        // board is prepared. Case n has its flag at index n - 1.
        UserData.stageRewardClaimed![stageCase - 1] = true;
        // After the last case there is no next board to prepare, so only the badge is taken down
        // and the finished board stays.
        if (result.IsFinalStage)
            BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        else
            PrepareNewStage();
        Save();
        // The grant follows the save, so the case is already recorded as claimed when its rewards
        // are given.
        if (grantRewards)
            result.ClearedStagePickaxeReward = GrantStageRewards(stageCase);
        SyncQuestProgress();
    }
}
