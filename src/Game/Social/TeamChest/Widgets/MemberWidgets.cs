/*
 * Holds the member row with its role tag, a timed bubble and the chest's countdown. SetData fills
 * a row and passes the rank to JobPositionTag, which decides whether it is seen. A tap on the row
 * looks up the parents for an ITeamMemberClickListener and hands it the member last set.
 * HoverBubble works by itself: Show starts a motion that ends in OnHide, and a press on its
 * curtain gets there sooner.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A list that hears of taps on the members below it.</summary>
public interface ITeamMemberClickListener
{
    void OnClickTeamMember(TeamMember member, Vector3 clickPos);
}

/// <summary>A teammate with his role, his help and his level.</summary>
public class TeamMemberListItem : Component, IPointerClick
{
    [Bound] internal Image bg = null!;
    [Bound] internal Label rank = null!, memberName = null!, helpCount = null!, level = null!;
    [Bound] internal JobPositionTag jobPositionTag = null!;

    [NotCopied] TeamMember memberData;

    public void SetData(int index, TeamMember member)
    {
        memberData = member;
        // The index counts from zero and the shown place from one, so index 0 reads 1.
        rank.SetNumber(index + 1);
        memberName.Text = member.UserName ?? "";
        helpCount.SetNumber(member.HelpCount);
        level.SetNumber(member.Level);
        jobPositionTag.Initialize(member.Rank);
    }

    /// <summary>
    /// The row's own position goes along, so the listener can tell where the tap belongs. Without a
    /// listener above the row the tap does nothing.
    /// </summary>
    public void OnPointerClick(PointerEvent e) =>
        transform.GetComponentInParentRecursive<ITeamMemberClickListener>()?.OnClickTeamMember(memberData, bg.transform.Position);

    [Template("BandChestTeamMemberListItem")]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<TeamMemberListItem>();
        row.bg = card;
        row.rank = card.Label("", new(32, Pal.InkSoft), 72).At(46, ListKit.FaceY, ChildAlign.MiddleLeft);
        (row.memberName, var role) = card.RowNames(isMine: false, x: 124);
        // The tag sits on the role label itself, so when Initialize switches the tag off, the role
        // text goes with it.
        row.jobPositionTag = role.Add<JobPositionTag>();
        row.jobPositionTag.label = role;
        row.jobPositionTag.leaderBadge = role.Icon("icon_crown", 26).At(-18, 0, ChildAlign.MiddleLeft);
        (var help, row.helpCount) = card.RowFigure("Lives given", isMine: false, width: 150);
        help.At(-214, ListKit.FaceY, ChildAlign.MiddleRight);
        row.level = card.RowFigure("Level", isMine: false).Value;
        return card.gameObject;
    }
}

/// <summary>Says who leads the team.</summary>
public class JobPositionTag : Component
{
    [Bound] internal Label label = null!;
    [Bound] internal Image leaderBadge = null!;

    public ZelqResult Initialize(MemberRank rank)
    {
        // This relies on the order of MemberRank: ranks below CoLeader hide the tag, and their
        // text isn't written.
        gameObject.SetActive(rank >= MemberRank.CoLeader);
        if (rank >= MemberRank.CoLeader)
            label.SetWords($"{rank}");
        leaderBadge.SetShown(rank == MemberRank.Leader);
        return ZelqResult.Success;
    }
}

/// <summary>A bubble before a curtain. It goes after two seconds, or with a press on the curtain.</summary>
public class HoverBubble : Component
{
    const float FadeSeconds = .2f, ShownSeconds = 2, CurtainAlpha = .8f;
    const int OrderAboveParent = 100;

    [Bound] internal Transform scaleRoot = null!;

    [NotCopied] Tween motion;

    [NotCopied] public object? Data { get; private set; }

    /// <summary>It stays where it is.</summary>
    public ZelqResult Show(object? data) => Show(Vector3.Zero, data);

    public ZelqResult Show(Vector3 position, object? data)
    {
        var canvas = gameObject.GetOrAdd<Canvas>();
        var parent = transform.GetComponentInParentRecursive<Canvas>();
        // Without a parent canvas there is nothing to rise above, so the bubble doesn't override
        // the sorting and its order is left alone.
        canvas.OverridesSorting = parent != null;
        if (parent != null)
        {
            canvas.SortingLayer = parent.SortingLayer;
            canvas.Order = parent.Order + OrderAboveParent;
        }
        if (position != Vector3.Zero)
            scaleRoot.Position = position;
        Data = data;
        gameObject.GetOrAdd<CanvasGroup>().Alpha = 0;
        gameObject.SetActive(true);
        // The hash code names this bubble's curtain, and OnHide must pass the same one to take it
        // away. The curtain's order is one below the bubble's.
        UIBlocker.Setup(GetHashCode(), OnHide, canvas.SortingLayer, canvas.Order - 1, CurtainAlpha, isPointerDownHandler: true, show: true);
        // The wait follows the fade, so OnHide comes about 2.2 seconds after Show: .2 for the fade
        // and 2 for the wait.
        PunchAndFade(.05f, 1).Wait(ShownSeconds).OnComplete(OnHide);
        return ZelqResult.Success;
    }

    public void OnHide()
    {
        UIBlocker.Hide(GetHashCode(), false);
        // The data is gone as soon as the fade out begins, while the object stays active until the
        // fade ends.
        Data = null;
        PunchAndFade(.1f, 0).OnComplete(() => gameObject.SetActive(false));
    }

    Tween PunchAndFade(float punch, float alpha)
    {
        // Only one motion may run: a press on the curtain ends the sequence that was still waiting
        // to call OnHide, and a new Show ends a fade out before it switches the object off.
        motion.Kill();
        scaleRoot.LocalScale = Vector3.One;
        return motion = Tween.Sequence().LinkTo(this)
            .Append(Tween.PunchScale(scaleRoot, punch, FadeSeconds, vibrato: 1))
            .Join(Tween.Alpha(Get<CanvasGroup>(), alpha, FadeSeconds));
    }
}

/// <summary>The countdown to the end of the chest's week.</summary>
public class BandChestTimer : VantrelTimer;
