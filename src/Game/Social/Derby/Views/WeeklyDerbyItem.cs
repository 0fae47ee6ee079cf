/*
 * Draws one player of the derby as a card: rim, face, name, score, picture and rank sign. AddTo
 * creates the parts on a card image and stores them in the fields, and SetData then fills them
 * from a leaderboard entry. AddBackgrounds and SetBackgrounds are protected so that the podium
 * step, which derives from this class, can use the same rim and face on a layout of its own. That
 * layout leaves some optional parts out, so those are reached through Live().
 */
using ZelqPlatform.VantrelWeekly;

namespace Orbolo.VantrelWeekly;

/// <summary>A player of the group, as a card.</summary>
public class WeeklyDerbyItem : CustomUIBehaviour
{
    public const float Width = 124, Height = 136;

    [Bound] internal Label userName = null!, scoreText = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound(Optional = true)] internal RankHolder? rankHolder;

    /// <summary>The rim, in the metal of a medal; its pictures are the plain one, then those of the first three.</summary>
    [Bound] internal Image bgImg = null!;
    [Bound] internal Sprite[] bgSprites = [];

    /// <summary>The face; its pictures are the player's own, then everybody else's.</summary>
    [Bound] internal Image bgInnerImg = null!;
    [Bound] internal Sprite[] bannerInnerSprite = [];

    /// <summary>Behind the score; the second picture is for the second place.</summary>
    [Bound(Optional = true)] internal Image? innerBg;
    [Bound(Optional = true)] internal Sprite[] innerSprite = [];

    [Bound(Optional = true)] internal GameObject? glowRoot;

    /// <summary>
    /// Takes off what SetData put on with Decorate, so a card that is switched on again stays
    /// undecorated until the next SetData.
    /// </summary>
    protected override void OnDisable() => userName.Undecorate();

    /// <param name="useFullText">The score has its word before it.</param>
    public void SetData(int placeRank, VantrelWeeklyLeaderboardData? data, bool isMe, bool useFullText = false)
    {
        // Leaves the card as it was, so a caller that reuses one must clear it first, as the
        // podium step does.
        if (data is null)
            return;
        var common = CommonDBData.Create(new(data.commonInt), null, new(data.commonString));
        userName.Text = data.name ?? "";
        SetScore(data.score, isMe, useFullText);
        glowRoot.Live()?.SetActive(isMe);
        SetBackgrounds(placeRank, isMe);
        rankHolder.Live()?.SetRank(placeRank, RankHolder.NoLimit, Contests.ChestRanks);
        profileCard.ShowPlayer(isMe, common);
        userName.Decorate(ProfileExtension.GetNameDecoInternal(isMe ? TrovaneHelper.UserId : "", common));
    }

    internal static WeeklyDerbyItem AddTo(Image card)
    {
        var item = card.Add<WeeklyDerbyItem>();
        item.AddBackgrounds(card);
        item.innerBg = card.Box("card_strip", Width - 28, 28).At(0, -42);
        item.innerSprite = [Sprites.Get("card_strip"), Sprites.Get("card_strip_silver")];
        item.profileCard = card.PlayerPicture(60).At(16, 30);
        item.rankHolder = card.RankSign().At(-38, 36).Scaled(.62f);
        item.userName = card.PlainName(19, Width - 16).At(0, -14);
        // The token and the score sit at the strip's height of -42, so the three have to be moved
        // together.
        card.Icon(WeeklyDerbyLook.Token, 28).At(-24, -42);
        item.scoreText = card.Label("", new(24, Pal.White), 56).At(20, -42);
        return item;
    }

    protected void AddBackgrounds(Image card)
    {
        bgImg = card;
        bgSprites = [.. ((string[])["card", "card_gold", "card_silver", "card_bronze"]).Select(static name => Sprites.Get(name))];
        bgInnerImg = card.Box("card_face", 0, 0);
        bgInnerImg.Rect.Stretch(left: 5, bottom: 10, right: 5, top: 5);
        // Behind the other children of the card: on a podium step the name is there before the
        // face is made and would be covered.
        bgInnerImg.transform.SetAsFirstSibling();
        bannerInnerSprite = [Sprites.Get("card_face_mine"), Sprites.Get("card_face")];
    }

    protected void SetBackgrounds(int placeRank, bool isMe)
    {
        innerBg.Live()?.Sprite = innerSprite[placeRank == 2 ? 1 : 0];
        // The place is the index, and 0 serves the rest: place 2 takes card_silver, places 0 and 7
        // take the plain card. The array needs ChestRanks + 1 pictures.
        bgImg.Sprite = bgSprites[placeRank is >= 1 and <= Contests.ChestRanks ? placeRank : 0];
        bgInnerImg.Sprite = bannerInnerSprite[isMe ? 0 : 1];
    }

    [Template(nameof(WeeklyDerbyItem))]
    static GameObject Build()
    {
        var cell = GameObject.Rect(nameof(WeeklyDerbyItem)).rect.Sized(Width, Height).Add<Image>();
        cell.Mode = ImageMode.Sliced;
        return AddTo(cell).gameObject;
    }

    void SetScore(int score, bool isMe, bool useFullText)
    {
        // A score of 12 becomes the localised word followed by " : 12"; SetNumberLetters is left
        // out on this path.
        if (useFullText)
        {
            RtlTextHelper.SetText(scoreText, $"{LocalizationHelper.GetString("Score")} : {score}");
            return;
        }
        scoreText.SetNumber(score);
        scoreText.SetNumberLetters(isMe);
    }
}
