using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>A list that hears of clicks on the rows below it.</summary>
public interface ILeaderboardItemClickListener
{
    void OnClickLeaderboardItem(LeaderboardItem item);

    void OnClickMyLeaderboardItem(LeaderboardItem item);
}

/// <summary>A row of a leaderboard. It comes from a pool, and shows many entries in its life.</summary>
public class LeaderboardItem : CustomUIBehaviour
{
    [Bound] internal LeaderboardItemBaseHandler commonHandler = null!;

    readonly Vector3 defaultScale = Vector3.One;

    [NotCopied] public MarquelItemData? Data { get; private set; }

    public virtual ZelqResult SetData(MarquelItemData? data)
    {
        Data = data;
        return SetActiveOnlyView(true);
    }

    /// <summary>A hidden row stays active, and keeps its entry.</summary>
    public ZelqResult SetActiveOnlyView(bool isActive)
    {
        transform.LocalScale = isActive ? defaultScale : Vector3.Zero;
        return ZelqResult.Success;
    }

    protected void ReportClick(bool isMine)
    {
        ExternalFunctionsDelegate.PlayButtonClickSound();
        var listener = transform.GetComponentInParentRecursive<ILeaderboardItemClickListener>();
        if (isMine)
            listener?.OnClickMyLeaderboardItem(this);
        else
            listener?.OnClickLeaderboardItem(this);
    }
}

/// <summary>The part that all rows have: the rank, and the places at which a bubble opens.</summary>
public class LeaderboardItemBaseHandler : Component
{
    public const int MaxRank = 1000;
    const int MedalRanks = 3;

    [Bound] internal Image bg = null!;
    [Bound] internal RankHolder rankHolder = null!;

    /// <summary>For a bubble above the row, and for one below it.</summary>
    [Bound] internal Transform viewTeamUpperPos = null!, viewTeamLowerPos = null!;

    public ZelqResult SetData(bool isMe, int ranking) => rankHolder.SetRank(ranking, MaxRank, MedalRanks);

    /// <summary>For templates.</summary>
    public static LeaderboardItemBaseHandler AddTo(Image card, bool isMine)
    {
        var handler = card.Add<LeaderboardItemBaseHandler>();
        handler.bg = card;
        handler.rankHolder = card.RankSign(isMine);
        (handler.viewTeamUpperPos, handler.viewTeamLowerPos) = card.BubbleAnchors();
        return handler;
    }
}
