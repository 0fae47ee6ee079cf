namespace Orbolo;

/// <summary>A chest with a lid that springs open. It can wait, closed, until the player claims.</summary>
public class TreasureChest : RewardChestBase
{
    /// <summary>Seconds into its opening at which it stands still and closed.</summary>
    public const float ClosedPoseTime = .4f;
    /// <summary>In the states without a landing: when the lid springs open, and how much longer the cells take to come out.</summary>
    public const float OpenOnlyLidSeconds = .9333f, OpenOnlyCellsSeconds = .5f;

    public const string FrontTemplateName = "TreasureChest_front";
    const string EventFolder = "EventRewardChests/";

    [Bound] internal Image body = null!, capClosed = null!, capOpened = null!;

    float closedStateLength;
    bool preparedClosed;

    public Image Body => body;

    /// <summary>Nothing for a skin that keeps the template's pictures.</summary>
    public static (string? Open, string? Close, string? Body) GetChestSpriteNames(EventType eventType, int step) => eventType switch
    {
        EventType.WeeklyDerby => step is 2 or 3 ? GetEventChestSprites($"weeklyderby{step}") : Parts("chest_leaderboard"),
        EventType.EpisodeReward => Parts("chest_levelclear"),
        EventType.MilestoneReward or EventType.MilestoneReward10000 => Parts("chest_levelclear", "_10000"),
        EventType.TeamChest => Parts($"box_0{step}"),
        EventType.GemDigFinal => Parts("box_polar_03"),
        EventType.DailyQuestJourneyFinal => Parts("chest_dailyjourney3"),
        EventType.ShowdownLiveChest => Parts($"chest_showdownlive_{step}"),
        EventType.BlastMineRewardsChest => Parts($"chest_0{step}", "_blastmine"),
        EventType.MoonlitHarvestChest => Parts($"chest_moonlitharvest{step}"),
        EventType.CollectionStarBox => Parts($"chest_collection_0{step}"),
        EventType.TeamMatchRankChest => GetEventChestSprites($"teammatch{step}"),
        EventType.TeamCookoffRankChest => GetEventChestSprites($"teamcookoff{step}"),
        EventType.LeagueRankChest => GetEventChestSprites($"championsleague{step}"),
        EventType.LeaguePersonalChest => GetEventChestSprites("championsleague"),
        EventType.SeasonalRushRankChest => GetEventChestSprites($"seasontournament{step}"),
        _ => (null, null, null),
    };

    [NonTryCatchable]
    public static (string Open, string Close, string Body) GetEventChestSprites(string name)
    {
        var (open, close, bottom) = Parts($"{EventFolder}chest_{name}");
        // The pictures of this one bear each other's names.
        return name == "seasontournament1" ? (bottom, close, open) : (open, close, bottom);
    }

    [NonTryCatchable]
    public static Sprite? GetChestSprite(string name)
    {
        if (!name.StartsWith(EventFolder, StringComparison.Ordinal))
            return SpriteCacheWrapper.Get(name).Data;
        var sprite = Assets.Load<Sprite>(name);
        if (sprite is null)
            DebugWrapper.LogError("TreasureChest: missing sprite " + name);
        return sprite;
    }

    public override ZelqResult Initialize(IReadOnlyList<RewardInfo> rewardInfos, EventType eventType, int rank)
    {
        var result = base.Initialize(rewardInfos, eventType, rank);
        if (!result.HasError() && GetChestSpriteNames(eventType, rank) is ({ } open, { } close, { } bottom))
            SetSprites(GetChestSprite(open), GetChestSprite(close), GetChestSprite(bottom));
        return result;
    }

    public void SetSprites(Sprite? capOpen, Sprite? capClose, Sprite? bodyBottom)
    {
        Dress(capOpened, capOpen);
        Dress(capClosed, capClose);
        Dress(body, bodyBottom);
    }

    /// <summary>The state in which it opens where it stands. Its trigger is the same in small letters.</summary>
    public static string OpenOnlyState(int count) => $"{count}_openOnly";

    /// <summary>
    /// Scales and moves what holds the chest, until its body is as wide as these corners of the world and stands on them.
    /// </summary>
    public void AlignBodyTo(Vector3[] corners, Transform holder)
    {
        if (corners.Length < 4 || body.Sprite is null)
            return;
        var min = corners[..4].Aggregate(Vector3.Min);
        var max = corners[..4].Aggregate(Vector3.Max);
        var width = body.Rect.Rect.Width * Math.Abs(body.transform.WorldScale.X);
        if (width <= 0 || max.X <= min.X)
            return;
        holder.LocalScale *= (max.X - min.X) / width;
        holder.Position += ((min + max) / 2 - body.transform.ToWorld(new(body.Rect.Rect.Centre, 0))) with { Z = 0 };
    }

    public void HideChestBody() => body.Live()?.transform.Parent.Live()?.gameObject.SetActive(false);

    /// <summary>Holds it closed until <see cref="OpenChest"/>.</summary>
    public ZelqResult ShowClosed()
    {
        animator.Rebind();
        var state = itemCount.ToString();
        if (!animator.Play(state))
            return ZelqResult.Failure;
        animator.Evaluate(0);
        closedStateLength = animator.Current().Length;
        if (closedStateLength <= ClosedPoseTime)
            return ZelqResult.Failure;

        animator.Play(state, ClosedPoseTime / closedStateLength);
        animator.Evaluate(0);
        animator.Speed = 0;
        preparedClosed = true;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public override async Task OpenChest(string? triggerOverride = null)
    {
        if (!preparedClosed)
        {
            await base.OpenChest(triggerOverride);
            return;
        }
        preparedClosed = false;
        SoundWrapper.Play("clear_gift");
        animator.Speed = 1;
        await Wait.Seconds(closedStateLength - ClosedPoseTime, Alive);
    }

    [NonTryCatchable]
    static (string, string, string) Parts(string name, string ending = "") =>
        ($"{name}_open{ending}", $"{name}_close{ending}", $"{name}_bottom{ending}");
}
