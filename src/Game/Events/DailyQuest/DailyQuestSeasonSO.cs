namespace Orbolo;

public enum DailyQuestSeasonType { Journey = 0, Rush = 1 }

/// <summary>What advances a mission.</summary>
public enum DailyQuestType
{
    PopBubble = 0,
    DropBubble = 1,
    ClearHardLevel = 2,
    ClearFirstTry = 3,
    CollectOrangeBubble = 4,
    CollectSpark = 5,
    GemDigStage = 6,
    TidyMartStage = 7,
    EarnCoin = 8,
    UseBooster = 9,
}

public enum DailyQuestRewardState { NotYet = 0, Ready = 1, Claimed = 2 }

/// <summary>A group is one stage of all missions.</summary>
public enum DailyQuestGroupState { Locked = 0, InProgress = 1, Claimable = 2, Completed = 3 }

/// <summary>The missions and milestones of one kind of season, from <c>content/data/DailyQuest</c>.</summary>
public sealed class DailyQuestSeasonSO
{
    public DailyQuestSeasonType seasonType;
    public List<DailyQuestSlotDef> slots = [];
    public List<DailyQuestMilestoneDef> milestones = [];
    public List<DailyQuestMinigameFallbackDef> minigameFallbacks = [];

    /// <summary>Takes the place of the slot with its index while the mini-game rests.</summary>
    public DailyQuestSlotDef restWeekSlot = new();
}

/// <summary>A mission. Its stages share one counter, so their targets are running totals.</summary>
public sealed class DailyQuestSlotDef
{
    public int slotIndex;
    public DailyQuestType missionType;

    /// <summary>Unless empty, only progress that names it counts.</summary>
    public string itemParameter = "";
    public List<DailyQuestStageDef> stages = [];
}

public sealed class DailyQuestStageDef
{
    public int targetCount;
    public int token;
    public RewardInfo? reward;
}

public sealed class DailyQuestMilestoneDef
{
    public int requiredToken;
    public List<RewardInfo> rewards = [];
}

/// <summary>What a stage pays in place of a closed mini-game's currency.</summary>
public sealed class DailyQuestMinigameFallbackDef
{
    public int stageIndex;
    public int slotIndex;
    public RewardInfo? reward;
}
