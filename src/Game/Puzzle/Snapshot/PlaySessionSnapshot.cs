namespace Orbolo.PlaySessionRestore;

/// <summary>A level in progress, as its file keeps it.</summary>
public class PlaySessionSnapshot
{
    public const int EmptyShooterType = -1;
    public const int NotLeague = -1;

    // Whose it is.
    public ulong appBuildHash;
    public ulong levelDatasetHash;
    public ulong userIdHash;
    public long sessionId;

    /// <summary>Counts the saves of a session from 1.</summary>
    public int revision;
    public PlaySessionLifecycle lifecycle;
    public int gameMode;
    public int levelNumber;
    public long savedAtUtcTicks;

    // What the level's file held, to see whether it is still the same.
    public int levelBubbleCount;
    public int levelCoverCount;
    public int levelMoveCount;
    public int levelColorCount;
    public int levelButterflyCount;
    public int leagueStageNumber = NotLeague;
    public int leagueSeasonNumber = NotLeague;

    // Moves and score.
    public int remainCount;
    public int usedMoveCount;
    public int score;
    public int star;
    public int tryCount;
    public int coinContinueCount;
    public int rewardContinueCount;
    public int recyclerCharge;
    public int missionButterflyCount;

    /// <summary>Colour bubbles at the start of the level.</summary>
    public int originMissionBubble;

    // Combos and what they charge.
    public int popCombo = -1;
    public int boosterPopCombo = -1;
    public int dropCombo = -1;
    public int dropCount;
    public bool hasFireBubble;
    public bool hasBeamBubble;
    public int bombChargeCount;
    public int beamChargeCount;

    // What was earned, bought and used.
    public bool hasEarnedAddMove;
    public bool firstContinuePopupLevel;
    public bool premiumPassBuyBonusContinueLevel;
    public bool usedPaidItem;
    public bool isReadyBoosterPlaced;
    public bool hasContinueBeam;
    public bool hasContinueFire;
    public int ballChangeCount;
    public bool isTripleSwap;
    public bool doubleTicketBuffActive;
    public bool doubleTicketDeducted;
    public bool hasFreeBoosterUse;

    // What events count in this level.
    public int sessionMatchedBubbles;
    public int sessionDroppedBubbles;
    public int collectEventCountInGame;
    public int seasonPassCountInGame;

    public bool continueWasFree;
    public bool superBoosterRestoreChance;
    public int earnMoveCount;
    public bool isRetryAfterFail;
    public bool isLeagueFirstTryEntry;
    public int playTimeCentiseconds;

    public SnapshotShooter shooter;
    public SnapshotShooter nextShooter;
    public SnapshotShooter thirdShooter;
    public int shooterCreateCount;

    public List<SnapshotBubble> bubbles = [];
    public List<SnapshotBubble> covers = [];
    public List<SnapshotBonusMove> bonusMoves = [];

    /// <summary>Cells of the bubbles with a token of the seasonal rush.</summary>
    public List<SnapshotPoint> seasonalIcons = [];
    public int seasonalTokenCount;

    public bool IsLeague => leagueStageNumber != NotLeague;

    /// <summary>Notes what the level's file holds.</summary>
    internal void DescribeLevel(Data.Level level)
    {
        levelBubbleCount = level.bubbles?.Count ?? 0;
        levelCoverCount = level.covers?.Count ?? 0;
        levelMoveCount = level.boardCondition.moveCount;
        levelColorCount = level.boardCondition.color?.Length ?? 0;
        levelButterflyCount = level.butterflyCount;
    }
}
