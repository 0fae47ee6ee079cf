/*
 * Shows one racer, or a waiting card when it is given none. Whether buffering is active is the
 * card's record of that, and HasTrophy reads it, so SetData and SetLoading switch it before they
 * call SetRank. AnimateSetRank changes the trophy later, while the strip plays its move.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A racer's card on the strip.</summary>
public class VantrelRacePopupBannerUser : Component
{
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Image trophy = null!, BG = null!;
    [Bound] internal Label nameLabel = null!, levelLabel = null!;
    [Bound] internal GameObject buffering = null!;

    /// <summary>It waits for a racer.</summary>
    public bool IsEmptyBanner => buffering.ActiveSelf;

    protected override void OnDisable() => nameLabel.Undecorate();

    public ZelqResult SetData(VantrelRaceItemData? racer, int maxScore)
    {
        transform.LocalScale = Vector3.One;
        if (racer is null)
            return SetLoading();
        buffering.SetActive(false);
        SetTheme(racer.IsMe);
        nameLabel.Text = racer.IsMe ? ProfileManager.Instance.GetOrCreateName() : racer.Name ?? "";
        // A score past the goal is shown as the goal: 12 with a maximum of 10 reads 10/10.
        levelLabel.Text = $"{Math.Min(racer.Score, maxScore)}/{maxScore}";
        SetRank(racer.Rank);
        profileCard.SetShown(false);
        profileCard.ShowPlayer(racer.IsMe, racer.Common);
        return nameLabel.Decorate(racer.GetNameDeco());
    }

    public void SetRank(int rankValue)
    {
        // A scaling still running from AnimateSetRank would go on changing the size set here.
        Tweens.Kill(trophy.transform);
        trophy.transform.LocalScale = Vector3.One;
        trophy.SetShown(HasTrophy(rankValue));
        trophy.Sprite = RaceLook.Trophy(Contests.ByRank(rankValue, 1, 2, 3));
    }

    /// <summary>A trophy that is won grows, and one that is lost shrinks away.</summary>
    public void AnimateSetRank(int rank)
    {
        // Read first, because SetRank changes it. A lost trophy skips SetRank and so stays active
        // at size 0 until the next SetRank hides it.
        var had = trophy.gameObject.ActiveSelf;
        var has = HasTrophy(rank);
        if (has)
            SetRank(rank);
        if (had != has)
            Tween.Scale(trophy, had ? 1 : 0, has ? 1 : 0, .3f).LinkTo(this);
    }

    internal static VantrelRacePopupBannerUser Build(Component parent)
    {
        var card = parent.Card(106, 136);
        card.IsRaycastTarget = false;
        var user = card.Add<VantrelRacePopupBannerUser>();
        user.BG = card;
        user.profileCard = card.PlayerPicture(62).At(0, 28);
        user.trophy = card.Icon("race_trophy_1", 44).At(-36, 48);
        user.nameLabel = card.PlainName(18, 92).At(0, -16);
        user.nameLabel.FontSizeMin = 14;
        user.levelLabel = card.Label("", new(23, Pal.Ink), 92).At(0, -42);
        user.buffering = card.Buffering();
        return user;
    }

    ZelqResult SetLoading()
    {
        buffering.SetActive(true);
        SetTheme(isMe: false);
        nameLabel.Text = levelLabel.Text = "";
        profileCard.SetShown(false);
        // Rank 0 alone would pass the comparison in HasTrophy; the buffering switched on above
        // rules the trophy out.
        SetRank(0);
        return ZelqResult.Success;
    }

    void SetTheme(bool isMe) => BG.Sprite = Sprites.Get(isMe ? "card_mine" : "card");

    bool HasTrophy(int rank) => !IsEmptyBanner && rank <= Contests.ChestRanks;
}
