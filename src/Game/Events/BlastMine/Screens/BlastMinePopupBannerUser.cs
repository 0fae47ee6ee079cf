/*
 * Shows one leaderboard entry as a small card on the strip. Build creates the card empty, and
 * SetData fills it again for each entry, with a green ground and the player's own profile if the
 * entry is his. SetRank chooses the medal, and OnDisable removes the name's decoration, because
 * the card may next serve somebody else.
 */
namespace Orbolo;

/// <summary>One miner on the strip: picture, medal, name and points.</summary>
public class BlastMinePopupBannerUser : Component
{
    internal const float Width = 84, Height = 110;

    [Bound] internal Image bg = null!, trophyIcon = null!;
    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label nameLabel = null!, scoreLabel = null!, trophyCountText = null!;

    /// <summary>Its way to another place.</summary>
    internal Tween Move { get; set; }

    /// <summary>
    /// Rank 2 gives "list_medal_02". Ranks from 4 on, and those below 1, share the plain badge.
    /// </summary>
    public static string GetMedalSprite(int rank) => rank is >= 1 and <= 3 ? $"list_medal_{rank:00}" : "badge_sky";

    public static BlastMinePopupBannerUser Build(Component parent)
    {
        var card = parent.Card(Width, Height).Named("Miner");
        var row = card.Add<BlastMinePopupBannerUser>();
        row.bg = card;
        row.profile = card.PlayerPicture(48).At(0, 25);
        row.nameLabel = card.Label("", new(17, Pal.Ink), Width - 4).At(0, -10);
        // Names are free text, so markup in them is shown as written instead of being applied.
        row.nameLabel.ReadsTags = false;
        row.nameLabel.FontSizeMin = 13;
        row.scoreLabel = card.Label("", new(22, Pal.Ink), Width - 12).At(0, -31);
        row.trophyIcon = card.Icon("badge_sky", 30).At(-28, 40);
        row.trophyCountText = row.trophyIcon.Label("", new(17, Pal.White), 26);
        return row;
    }

    public void SetData(LeaderboardEntry entry)
    {
        bg.Color = entry.IsUser ? Tint.Hex(0xD5F5BE) : Pal.White;
        if (entry.IsUser)
            profile.SetMyData();
        else
            profile.SetData(entry.AvatarIdx, entry.FrameIdx);
        // The player's name comes from his cached profile and not from the entry.
        RtlTextHelper.SetText(nameLabel, entry.IsUser ? ProfileManager.Instance.CachedName : entry.Nickname);
        var plain = entry.IsUser ? ItemNameColor.MyNameColor : Pal.Ink;
        // Runs after the text is set and receives the plain colour for the name, which differs for
        // the player.
        LocalDummyEventUserItem.ApplyNameDeco(nameLabel.gameObject.GetOrAdd<PremiumTextHelper>(), nameLabel, entry, plain);
        scoreLabel.SetNumber(entry.Score);
        SetRank(entry.Rank);
    }

    public void SetRank(int rank)
    {
        trophyIcon.Sprite = Sprites.Get(GetMedalSprite(rank));
        trophyCountText.SetNumber(rank);
        // The first three medals speak for themselves, so the number appears from rank 4 on.
        trophyCountText.gameObject.SetActive(rank > 3);
    }

    protected override void OnDisable() => nameLabel.Undecorate();
}
