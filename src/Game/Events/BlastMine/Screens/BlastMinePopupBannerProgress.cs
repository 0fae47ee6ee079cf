/*
 * Draws up to five leaderboard entries as miners standing on a podium and animates a change in the
 * player's rank. SetData colours the strip for the stage, and FillRows then puts each row straight
 * at its new place. If the rank differs from the one last shown, PlayFlipAnimation sets the
 * affected rows back to where they came from and lets them slide in. Rows are remembered by
 * participant between calls, and each row's Move holds its running tween so that the next fill can
 * stop it.
 */
namespace Orbolo;

/// <summary>
/// The five miners on a podium, the best on the left. They change places when
/// the player's rank is another than he saw last.
/// </summary>
public class BlastMinePopupBannerProgress : Component
{
    /// <summary>
    /// PlayerKey stands for the player in slotByParticipant, where the others are filed under their
    /// DummyId.
    /// </summary>
    const int Places = 5, PlayerKey = -1;
    const float PodiumFoot = -66;
    const float MoveDuration = .4f, MyMoveStaggerDelay = .15f, ScaleDuration = .3f, ScaleUpFactor = 1.2f, ShineEffectDelay = .1f;

    /// <summary>
    /// Height of the podium step under each place, indexed by place - 1. It needs one value for
    /// each of the five places.
    /// </summary>
    static readonly float[] StepHeights = [32, 25, 18, 11, 11];

    [Bound] internal BlastMinePopupBannerUser[] bannerUserList = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Image rewardBoxImg = null!, podiumImg = null!, stageBadgeImg = null!;
    [Bound] internal RoundBox bannerBgImg = null!;
    [Bound] internal Label stageText = null!;

    /// <summary>Each miner keeps his row.</summary>
    Dictionary<int, BlastMinePopupBannerUser> slotByParticipant = [];

    static BlastMineManager Manager => BlastMineManager.Instance;

    public static BlastMinePopupBannerProgress Build(Component parent)
    {
        var face = parent.Rect("Round", BlastMinePopupBanner.Width, BlastMinePopupBanner.Height).Add<BlastMinePopupBannerProgress>();
        face.bannerBgImg = face.Rect("Rock", BlastMinePopupBanner.Width - 24, BlastMinePopupBanner.Height - 26).At(0, 3).Add<RoundBox>();
        face.podiumImg = face.Picture(BlastMineLook.Picture("podium", 1)).Pivot(.5f, 0).At(PlaceOf(3).X, PodiumFoot);
        face.stageBadgeImg = face.Box(BlastMineLook.Picture("pill", 1), 112, 32).At(-224, 54);
        face.stageText = face.stageBadgeImg.Label("", new(19, Pal.White), 96);
        face.rewardBoxImg = face.Icon(BlastMineLook.Chest(1), 68).At(-224, 3);
        face.timer = face.Countdown().At(-224, -46).Scaled(.72f);
        face.bannerUserList =
        [
            .. Enumerable.Range(1, Places).Select(PlaceOf).Select(at => BlastMinePopupBannerUser.Build(face).At(at.X, at.Y)),
        ];
        return face;
    }

    public void SetData(IReadOnlyList<LeaderboardEntry> entries)
    {
        var stage = Manager.PendingClaimStage;
        BlastMineLook.ShowRoundTimer(timer, stage);
        BlastMineLook.WriteStage(stageText, stage);
        bannerBgImg.Color = BlastMineLook.StageTint(stage);
        rewardBoxImg.Sprite = Sprites.Get(BlastMineLook.Chest(stage));
        podiumImg.Sprite = Sprites.Get(BlastMineLook.Picture("podium", stage));
        stageBadgeImg.Sprite = Sprites.Get(BlastMineLook.Picture("pill", stage));

        var rows = FillRows(entries);
        // FillRows has just replaced slotByParticipant, so this finds the player's row in the new
        // order. The rank is 0 when he is not among the rows shown.
        var myRank = slotByParticipant.TryGetValue(PlayerKey, out var mine) ? rows.IndexOf(mine) + 1 : 0;
        // Must be read before MarkRankShown overwrites it. It is capped to the rows present, so a
        // last rank of 5 with four rows counts as 4 and stays a valid index.
        var last = Math.Min(Manager.LastShownRank, rows.Count);
        Manager.MarkRankShown(myRank);
        // Nothing moves if no rank was shown before, if the player is not on the strip, or if his
        // rank is the same.
        if (myRank >= 1 && last >= 1 && last != myRank)
            PlayFlipAnimation(rows, last, myRank);
    }

    /// <summary>
    /// Takes places 1 to 5. Place 1 gives x = 88 - 204 = -116 and y = -66 + 32 + 55 - 3 = 18; place
    /// 3 gives x = 60, where the podium picture is centred.
    /// </summary>
    static Vector2 PlaceOf(int place) =>
        new(place * 88 - 204, PodiumFoot + StepHeights[place - 1] + BlastMinePopupBannerUser.Height / 2 - 3);

    static Tween Slide(BlastMinePopupBannerUser row, int place) =>
        Tween.MoveAnchored((RectTransform)row.transform, PlaceOf(place), MoveDuration).Ease(Ease.OutQuad);

    static BlastMinePopupBannerUser StandAt(BlastMinePopupBannerUser row, int place) => row.At(PlaceOf(place).X, PlaceOf(place).Y);

    static void PlayShineEffect(BlastMinePopupBannerUser row)
    {
        SoundWrapper.Play("16_charging Booster max");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", row.transform).Data.Live() is { } effect)
            effect.Sized(BlastMinePopupBannerUser.Width, BlastMinePopupBannerUser.Height).At(0, 0).PlayAndAbandon(2);
    }

    /// <summary>
    /// Expects the rows in their new order and already standing there. From 4 to 2, the rows now
    /// third and fourth start at 2 and 3 and slide to 3 and 4, while the player's row starts at 4
    /// and slides to 2.
    /// </summary>
    static void PlayFlipAnimation(List<BlastMinePopupBannerUser> rows, int from, int to)
    {
        // Those whom the player has passed, or who passed him, begin one place nearer to where he ends.
        var way = Math.Sign(from - to);
        // Walks from the old place towards the new one and stops short of it, since that last row
        // is the player's own. Going down from 2 to 4, way is -1 and place runs 2, 3.
        for (var place = from; place != to; place -= way)
        {
            var other = StandAt(rows[place - 1], place - way);
            other.Move = Tween.Sequence().LinkTo(other).Wait(MyMoveStaggerDelay).Append(Slide(other, place));
        }
        PlayMyRowMove(StandAt(rows[to - 1], from), to, rising: to < from);
    }

    static void PlayMyRowMove(BlastMinePopupBannerUser row, int place, bool rising)
    {
        // Drawn last, so the player's row passes in front of the others.
        row.transform.SetAsLastSibling();
        // Grow .3, slide .4, shrink .3 seconds, with a pause of .1 before shrinking when he rises:
        // 1.1 seconds up, 1 second down.
        row.Move = Tween.Sequence().LinkTo(row)
            .Append(Tween.Scale(row, ScaleUpFactor, ScaleDuration))
            .Append(Slide(row, place))
            .Wait(rising ? ShineEffectDelay : 0)
            .Append(Tween.Scale(row, 1, ScaleDuration));
        // Starts at .4 seconds, when the row has been sliding for .1.
        if (rising)
            Tween.Sequence().LinkTo(row).Wait(ScaleDuration + ShineEffectDelay).Call(() => PlayShineEffect(row));
    }

    /// <returns>The rows that are shown, the best first.</returns>
    List<BlastMinePopupBannerUser> FillRows(IReadOnlyList<LeaderboardEntry> entries)
    {
        // Lists the rows in order of place, so its count after an Add is also the place of the row
        // just added.
        List<BlastMinePopupBannerUser> used = [];
        Dictionary<int, BlastMinePopupBannerUser> slots = [];
        foreach (var entry in entries.Take(Places))
        {
            var key = entry.IsUser ? PlayerKey : entry.DummyId;
            var row = slots[key] = ResolveRow(key, used);
            used.Add(row);
            // A slide still running from the last call would drag the row away from its new place.
            // Scaling back to 1 below matters for the same reason, as a stopped move may leave the
            // row enlarged.
            row.Move.Kill();
            StandAt(row, used.Count).Scaled(1).gameObject.SetActive(true);
            row.SetData(entry);
        }
        foreach (var row in bannerUserList.Except(used))
            row.gameObject.SetActive(false);
        // Swapped in only at the end, because ResolveRow still needs the previous assignment
        // during the loop.
        slotByParticipant = slots;
        return used;
    }

    /// <summary>
    /// Gives a participant his former row if it is still free, otherwise the first free one. A key
    /// that occurs twice therefore gets two different rows. First finds one each time, as at most
    /// five entries are taken for five rows.
    /// </summary>
    BlastMinePopupBannerUser ResolveRow(int key, List<BlastMinePopupBannerUser> used) =>
        slotByParticipant.TryGetValue(key, out var row) && !used.Contains(row) ? row : bannerUserList.Except(used).First();
}
