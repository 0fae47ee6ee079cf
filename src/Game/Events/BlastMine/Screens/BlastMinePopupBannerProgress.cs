using LocalDummyCommon;

namespace Orbolo;

/// <summary>The five miners side by side, the best on the left. They change places when the player's rank is another than he saw last.</summary>
public class BlastMinePopupBannerProgress : Component
{
    const int Places = 5;
    const float MoveDuration = .4f, MyMoveStaggerDelay = .15f, ScaleDuration = .3f, ScaleUpFactor = 1.2f, ShineEffectDelay = .1f;

    [Bound] internal BlastMinePopupBannerUser[] bannerUserList = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Image rewardBoxImg = null!;
    [Bound] internal RoundBox bannerBgImg = null!;
    [Bound] internal Label stageText = null!;

    static BlastMineManager Manager => BlastMineManager.Instance;

    public static BlastMinePopupBannerProgress Build(Component parent)
    {
        var face = parent.Rect("Round", BlastMinePopupBanner.Width, BlastMinePopupBanner.Height).Add<BlastMinePopupBannerProgress>();
        face.bannerBgImg = face.Rect("Rock", BlastMinePopupBanner.Width - 24, BlastMinePopupBanner.Height - 26).At(0, 3).Add<RoundBox>();
        face.stageText = face.Label("", new(22, Pal.Ink), 110).At(-224, 54);
        face.rewardBoxImg = face.Icon(BlastMineLook.Chest(1), 74).At(-224, 8);
        face.timer = face.Countdown().At(-224, -46).Scaled(.72f);
        face.bannerUserList = [.. Enumerable.Range(1, Places).Select(PlaceOf).Select(at => BlastMinePopupBannerUser.Build(face).At(at.X, at.Y))];
        return face;
    }

    public void SetData(IReadOnlyList<LeaderboardEntry> entries)
    {
        var stage = Manager.PendingClaimStage;
        BlastMineLook.ShowRoundTimer(timer, stage);
        BlastMineLook.WriteStage(stageText, stage);
        bannerBgImg.Color = BlastMineLook.StageTint(stage);
        rewardBoxImg.Sprite = Sprites.Get(BlastMineLook.Chest(stage));

        var myRank = 0;
        for (var place = 1; place <= Places; place++)
        {
            var row = bannerUserList[place - 1];
            Tweens.Kill(row);
            row.At(PlaceOf(place).X, PlaceOf(place).Y).Scaled(1).gameObject.SetActive(place <= entries.Count);
            if (place > entries.Count)
                continue;
            row.SetData(entries[place - 1]);
            myRank = entries[place - 1].IsUser ? place : myRank;
        }

        var last = Math.Min(Manager.LastShownRank, Places);
        Manager.MarkRankShown(myRank);
        if (myRank >= 1 && last >= 1 && last != myRank)
            PlayFlip(last, myRank);
    }

    static Vector2 PlaceOf(int place) => new(place * 88 - 204, 2);

    static void PlayShineEffect(BlastMinePopupBannerUser row)
    {
        SoundWrapper.Play("16_charging Booster max");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", row.transform).Data.Live() is { } effect)
            effect.Sized(BlastMinePopupBannerUser.Width, BlastMinePopupBannerUser.Height).At(0, 0).PlayAndAbandon(2);
    }

    void PlayFlip(int from, int to)
    {
        // Those whom the player has passed, or who passed him, begin one place nearer to where he ends.
        var way = Math.Sign(from - to);
        for (var place = from; place != to; place -= way)
        {
            var other = bannerUserList[place - 1].At(PlaceOf(place - way).X, PlaceOf(place).Y);
            Tween.Sequence().LinkTo(other).Wait(MyMoveStaggerDelay).Append(Slide(other, place));
        }

        var mine = bannerUserList[to - 1].At(PlaceOf(from).X, PlaceOf(from).Y);
        mine.transform.SetAsLastSibling();
        Tween.Sequence().LinkTo(mine)
            .Append(Tween.Scale(mine, ScaleUpFactor, ScaleDuration))
            .Append(Slide(mine, to))
            .Wait(ShineEffectDelay)
            .Append(Tween.Scale(mine, 1, ScaleDuration));
        if (to < from)
            Tween.Sequence().LinkTo(mine).Wait(ScaleDuration + ShineEffectDelay).Call(() => PlayShineEffect(mine));

        static Tween Slide(BlastMinePopupBannerUser row, int place) =>
            Tween.MoveAnchored((RectTransform)row.transform, PlaceOf(place), MoveDuration).Ease(Ease.OutQuad);
    }
}

/// <summary>One miner on the strip: picture, medal, name and points.</summary>
public class BlastMinePopupBannerUser : Component
{
    internal const float Width = 84, Height = 136;

    [Bound] internal Image bg = null!, trophyIcon = null!;
    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label nameLabel = null!, scoreLabel = null!, trophyCountText = null!;

    public static BlastMinePopupBannerUser Build(Component parent)
    {
        var card = parent.Card(Width, Height).Named("Miner");
        var row = card.Add<BlastMinePopupBannerUser>();
        row.bg = card;
        row.profile = card.PlayerPicture(58).At(0, 26);
        row.nameLabel = card.Label("", new(17, Pal.Ink), Width - 8).At(0, -16);
        row.nameLabel.ReadsTags = false;
        row.scoreLabel = card.Label("", new(24, Pal.Ink), Width - 12).At(0, -40);
        row.trophyIcon = card.Icon("badge_sky", 32).At(-27, 53);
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
        RtlTextHelper.SetText(nameLabel, entry.IsUser ? ProfileManager.Instance.CachedName : entry.Nickname);
        var plain = entry.IsUser ? ItemNameColor.MyNameColor : Pal.Ink;
        LocalDummyEventUserItem.ApplyNameDeco(nameLabel.gameObject.GetOrAdd<PremiumTextHelper>(), nameLabel, entry, plain);
        scoreLabel.SetNumber(entry.Score);
        SetRank(entry.Rank);
    }

    public void SetRank(int rank)
    {
        trophyIcon.Sprite = Sprites.Get(rank is >= 1 and <= 3 ? $"list_medal_{rank:00}" : "badge_sky");
        trophyCountText.SetNumber(rank);
        trophyCountText.gameObject.SetActive(rank > 3);
    }

    protected override void OnDisable() => nameLabel.Get<PremiumTextHelper>().Live()?.ClearNameDeco();
}
