namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A lane with its racer, as the popup drives it.</summary>
public abstract class BaseRaceLine : Component
{
    protected abstract IRaceHelper RaceHelper { get; }
    protected abstract RaceUserInfo Racer { get; }

    public ZelqResult SetData(VantrelRaceItemData? entry)
    {
        if (DebugWrapper.CheckAssert(entry is not null, static () => "vantrelraceItemData is null"))
            return ZelqResult.Failure;
        Racer.SetUserName(entry.IsMe ? ProfileManager.Instance.GetOrCreateName() : entry.Name);
        Racer.profileCard.ShowPlayer(entry.IsMe, entry.Common);
        Racer.SetNameDeco(entry.GetNameDeco());
        Racer.SetScore(entry.Score);
        return MoveRaceImmediately(entry.Score);
    }

    /// <param name="callback">Called on arrival; not when the move is cancelled.</param>
    public abstract Task<ZelqResult> MoveRaceAsync(int scoreVal, float duration, Action? callback, CancellationToken token);

    public abstract ZelqResult MoveRaceImmediately(int scoreVal);

    /// <summary>The lane waits for a racer.</summary>
    public ZelqResult SetDefault() => Racer.SetDefault();

    /// <summary>The first three get a mark, whose tooltip lists their prize.</summary>
    public ZelqResult SetRank(int rankValue)
    {
        var hasPrize = rankValue is >= 1 and <= Contests.ChestRanks;
        SetRankVisible(hasPrize);
        if (hasPrize)
            Racer.rank.Sprite = MarkOf(rankValue);
        return Racer.SetRewardTooltipInfo(RaceHelper.CachedRankingDocument, rankValue);
    }

    public ZelqResult SetRankVisible(bool visible) => Show(Racer.rank.gameObject, visible);

    public ZelqResult ShowRewardBubble() => Racer.vantrelRaceShowReward.ShowRewardBubbleForced();

    public ZelqResult SetActiveProgressLevel(bool val) => Show(Racer.progressLevelObject, val);

    public virtual ZelqResult SetActiveProgressLine(bool val) => ZelqResult.Success;

    public virtual ZelqResult SetClearImage(bool isMe) => ZelqResult.Success;

    public abstract ZelqResult PlayAnimation(string trigger);

    /// <param name="duration">Of a move over the whole lane.</param>
    public abstract float GetAnimationDuration(int scoreVal, float duration);

    protected abstract Sprite MarkOf(int rank);

    protected static ZelqResult Show(GameObject part, bool isShown)
    {
        part.SetActive(isShown);
        return ZelqResult.Success;
    }
}
