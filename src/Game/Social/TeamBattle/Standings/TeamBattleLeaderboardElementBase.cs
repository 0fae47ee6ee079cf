namespace ZelqPlatform.ZoziDedude.Template;

public interface ITeamBattleBubbleAnchor
{
    /// <param name="inverseY">For a bubble below the row.</param>
    Transform? GetBubbleAnchor(bool inverseY);
}

/// <summary>A row of the standings that reports its taps through events.</summary>
public abstract class TeamBattleLeaderboardElementBase : Component, ITeamBattleBubbleAnchor
{
    [NotCopied] public Action<object>? OnClicked;
    [NotCopied] public Action? OnClickedMine;
    [NotCopied] public Action<Vector3>? OnClickReward;

    protected override void OnDestroy() => ClearEvents();

    public virtual Transform? GetBubbleAnchor(bool inverseY) => null;

    public abstract void SetData(int index, object data);

    public void ClearEvents() => (OnClicked, OnClickedMine, OnClickReward) = (null, null, null);
}
