/*
 * Lays out the group's racers as a row of cards and plays what has changed since the strip last
 * showed them. SetData fills and orders the cards, compares the player's rank and score with the
 * helper's BannerCachedData, stores the new ones there and starts the animation. That puts the
 * cards back in their old order, moves them to the new places and ends with a bubble, if
 * GetNotificationMessage has a text for it. Each SetData renews the cancellation source, so an
 * earlier animation doesn't run on beside the new one.
 */
namespace ZelqPlatform.VantrelRace.Template;

public enum RaceType { Vantrel = 0, Star = 1 }

/// <summary>The player's standing now, and when the strip last showed it.</summary>
/// <param name="leaderBoardData">In the order of the ranks.</param>
public readonly record struct BannerAnimationInfo(
    IReadOnlyList<VantrelItemData> leaderBoardData, int myDataIdx, int curRank, int curScore,
    int cachedRank, int cachedScore, int cachedReachedUserCount);

/// <summary>The racers side by side. The player's card moves to its new place, and a bubble says what has happened.</summary>
public class VantrelRacePopupBannerProgress : Component
{
    const float StepSeconds = .3f, BubbleSeconds = 1.2f;

    /// <summary>Card i shows the racer of rank i + 1.</summary>
    [Bound] internal List<VantrelRacePopupBannerUser> bannerUserList = [];

    /// <summary>Stands between the racers who have finished and the others.</summary>
    [Bound] internal RectTransform goalLine = null!;

    [Bound] internal LayoutGroup layoutGroup = null!;
    [Bound] internal TextBubble textBubble = null!;
    internal RaceType raceType;

    [NotCopied] CancellationTokenSource? cts;

    protected override void OnDisable() => CtsHelper.TryRelease(ref cts);

    public ZelqResult SetData(LeaderboardData? leaderboardData, IRaceHelper raceHelper)
    {
        // CheckAssert answers true when the condition fails, so the code below can rely on the
        // condition.
        if (DebugWrapper.CheckAssert(
            leaderboardData is not null, static () => "VantrelRacePopupBannerProgress.SetData :: leaderboardData is null"))
            return ZelqResult.Failure;
        CtsHelper.ReAllocate(ref cts);
        // Racers beyond the number of cards are cut off, and cards beyond the racers get null,
        // which shows them as waiting. A player cut off here isn't found below, and the strip
        // stays without an animation.
        List<VantrelRaceItemData> racers = [.. (leaderboardData!.itemDatas ?? []).OfType<VantrelRaceItemData>().Take(bannerUserList.Count)];
        foreach (var (i, card) in bannerUserList.Index())
            card.SetData(racers.ElementAtOrDefault(i), raceHelper.MaxScore);
        var reached = racers.Count(racer => racer.Score >= raceHelper.MaxScore);
        Arrange(bannerUserList, reached);

        var me = racers.FindIndex(VantrelRaceDataHelper.IsMyItemData);
        if (DebugWrapper.CheckAssert(me >= 0, static () => "VantrelRacePopupBannerProgress.SetData::Can not found myData"))
            return ZelqResult.Success;
        var cache = raceHelper.BannerCachedData;
        var rank = racers[me].Rank;
        var score = racers[me].Score;
        if (score < cache.CachedScore)
            cache.ResetData(); // it showed another race
        // A cached rank of 0 is read as the present rank, so no change of rank is played or
        // announced. The snapshot must be taken before cache.SetData overwrites the old values.
        var info = new BannerAnimationInfo(
            racers, me, rank, score, cache.CachedRank == 0 ? rank : cache.CachedRank, cache.CachedScore, cache.CachedReachedCount);
        cache.SetData(rank, score, reached);
        PlayFeedbackAnimationAsync(bannerUserList[me], raceHelper, info, cts!.Token).Forget();
        return ZelqResult.Success;
    }

    /// <summary>A key of the texts, or none. A hint is given once for each score.</summary>
    internal static string? GetNotificationMessage(IRaceHelper raceHelper, BannerAnimationInfo info, out bool isWarning)
    {
        isWarning = false;
        if (info.curScore >= raceHelper.MaxLevel)
            return null;

        var cache = raceHelper.BannerCachedData;
        var isNewScore = info.curScore != info.cachedScore;
        // For the last racer chaser is null, so the difference is null and the comparison false.
        // With a CloseGap of 2, scores of 9 and 7 count as close.
        var chaser = info.leaderBoardData.ElementAtOrDefault(info.myDataIdx + 1);
        var isCloseBehind = info.curScore - chaser?.Score <= raceHelper.CloseGap && (isNewScore || !cache.HaveSeenCloseBehindOnThisScore);
        var isAlmostThere = raceHelper.MaxLevel - info.curScore <= raceHelper.CloseGap
            && (isNewScore || !cache.HaveSeenAlmostThereOnThisScore);
        // Both hints are marked as seen even if a change of rank, or the other hint, takes the
        // bubble. A new score lets them through again.
        cache.HaveSeenCloseBehindOnThisScore |= isCloseBehind;
        cache.HaveSeenAlmostThereOnThisScore |= isAlmostThere;

        if (info.curRank < info.cachedRank)
            return info.curRank == 1 ? "You're the leader!" : "Rank Up!";
        if (info.curRank > info.cachedRank)
            return "Overtaken!";
        isWarning = isCloseBehind;
        return isCloseBehind ? "Close behind!" : isAlmostThere ? "Almost there!" : null;
    }

    internal static VantrelRacePopupBannerProgress Build(Component parent, RaceType race)
    {
        var view = parent.Rect("Progress", 570, 140).Add<VantrelRacePopupBannerProgress>();
        var row = view.Row(4, 570, 140);
        row.IsReversed = race == RaceType.Vantrel;
        view.raceType = race;
        view.layoutGroup = row;
        view.goalLine = row.Box("race_finish_small", 14, 126).Rect;
        for (var i = 0; i < RaceLook.Lanes; i++)
            view.bannerUserList.Add(VantrelRacePopupBannerUser.Build(row));
        view.textBubble = view.Bubble(250, 70).Off();
        return view;
    }

    void Arrange(IEnumerable<VantrelRacePopupBannerUser> order, int reached)
    {
        layoutGroup.Enabled = true;
        // Sending the cards last one by one leaves the line at index 0; moving it to index reached
        // then puts that many cards before it. With 2 of 5 finished the order is two cards, the
        // line, three cards.
        foreach (var card in order)
            card.transform.SetAsLastSibling();
        goalLine.SiblingIndex = reached;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> PlayFeedbackAnimationAsync(
        VantrelRacePopupBannerUser mine, IRaceHelper raceHelper, BannerAnimationInfo info, CancellationToken token) =>
        await Quietly.Run(async () =>
        {
            await PlayMoveAnimationIfNeed(mine, raceHelper, info, token);
            await TaskSelector.Delay(300, token);
            ShowNotificationBubbleIfNeed(mine, raceHelper, info);
        });

    [NonTryCatchable]
    Task PlayMoveAnimationIfNeed(VantrelRacePopupBannerUser mine, IRaceHelper raceHelper, BannerAnimationInfo info, CancellationToken token)
    {
        // Reaching the goal moves the line as well, so it is played even when the rank stays the
        // same.
        var hasReachedGoal = info.curScore >= raceHelper.MaxLevel && info.cachedScore < raceHelper.MaxLevel;
        return hasReachedGoal || info.curRank != info.cachedRank ? PlayMoveAnimation(mine, info, token) : Task.CompletedTask;
    }

    [NonTryCatchable]
    async Task PlayMoveAnimation(VantrelRacePopupBannerUser mine, BannerAnimationInfo info, CancellationToken token)
    {
        // The layout tells the new places, and then goes back to the old ones.
        await NextLayout(token);
        // Read a frame after SetData's Arrange, so these are the places in the new order.
        var places = bannerUserList.Select(static card => card.transform)
            .Append(goalLine)
            .ToDictionary(part => part, part => part.LocalPosition);
        // Rebuilds the old order: with five cards, a player who rose from rank 4 to 2 is taken out
        // and put in at index 3, behind the racers now ranked 1, 3 and 4. The clamp covers a
        // cached rank beyond the cards.
        var before = bannerUserList.FindAll(card => card != mine);
        before.Insert(Math.Clamp(info.cachedRank - 1, 0, before.Count), mine);
        Arrange(before, info.cachedReachedUserCount);
        foreach (var (i, card) in before.Index())
            card.SetRank(i + 1);
        await NextLayout(token);

        // While on, the layout would undo the tweens and follow the new sibling order; the next
        // Arrange turns it on again.
        layoutGroup.Enabled = false;
        mine.transform.SetAsLastSibling();
        await Tween.Scale(mine, 1.2f, StepSeconds).LinkTo(this).Await(token);
        _ = Tween.MoveLocal(mine, places[mine.transform], .5f).Ease(Ease.InQuad).LinkTo(this);
        // The move takes .5 seconds, so this wait lets the player's card arrive before the others
        // shift.
        await TaskSelector.Delay(600, token);

        foreach (var (part, place) in places)
            _ = Tween.MoveLocal(part, place, StepSeconds).LinkTo(this);
        foreach (var (i, card) in bannerUserList.Index())
            card.AnimateSetRank(i + 1);
        // A smaller rank is better; an equal one comes here when the goal has just been reached.
        if (info.curRank <= info.cachedRank)
            _ = Tween.Call(.1f, () => PlayShineEffect(mine)).LinkTo(this, endsWhenOff: true);
        await Tween.Scale(mine, 1, StepSeconds).LinkTo(this).Await(token);
    }

    [NonTryCatchable]
    static async Task NextLayout(CancellationToken token)
    {
        // NextFrame is given no token, so cancellation is checked by hand; the exception ends the
        // rest of the animation.
        await TaskSelector.NextFrame();
        token.ThrowIfCancellationRequested();
    }

    static void PlayShineEffect(VantrelRacePopupBannerUser card)
    {
        if (PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", card.transform).Data.Live() is not { } shine)
            return;
        shine.transform.LocalPosition = Vector3.Zero;
        (shine.transform as RectTransform).Live()?.SizeDelta = card.BG.Rect.Size;
        shine.PlayAndAbandon(2);
        SoundWrapper.Play("16_charging Booster max");
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    void ShowNotificationBubbleIfNeed(VantrelRacePopupBannerUser mine, IRaceHelper raceHelper, BannerAnimationInfo info)
    {
        if (GetNotificationMessage(raceHelper, info, out var isWarning) is not { } key)
            return;
        textBubble.SetShown(true);
        textBubble.transform.Position = mine.transform.ToWorld(new(0, mine.BG.Rect.Size.Y * .66f, 0));
        var text = LocalizationHelper.GetString(key) ?? "";
        var side = GetTextBubbleDirection(info);
        if (isWarning)
            textBubble.ShowWarning(text, side, BubbleSeconds);
        else
            textBubble.ShowNotification(text, side, BubbleSeconds);
    }

    /// <summary>Over the outer cards the bubble leans towards the middle.</summary>
    TextBubble.Side GetTextBubbleDirection(BannerAnimationInfo info)
    {
        if (info.curRank != 1 && info.myDataIdx != info.leaderBoardData.Count - 1)
            return TextBubble.Side.Middle;
        // For Vantrel the first stands at the right and the last at the left; for Star it is the
        // other way round. First in Star gives true == false, so the card stands left and the
        // bubble leans right.
        var standsRight = info.curRank == 1 == (raceType == RaceType.Vantrel);
        return standsRight ? TextBubble.Side.Left : TextBubble.Side.Right;
    }
}
