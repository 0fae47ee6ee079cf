namespace Orbolo;

// From one case to the next, and the grand prize. All rewards are paid already.
public partial class GemDigPopup
{
    const string FinalTitleBannerName = "GemDigTitle";
    const float SlideSeconds = .8f, RewardSpread = 80;

    static readonly int Open = Animator.Hash("open"), Close = Animator.Hash("close");

    int pendingPickaxeReward;
    RewardDrawer? pendingPickaxeDrawer;

    static float[] GetSpreadPositions(int count) => [.. Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * RewardSpread)];

    [NonTryCatchable]
    async Task PlayNextStageTransitionAsync(int clearedStageCase)
    {
        suitcaseAnimator.SetTrigger(Close);
        SoundWrapper.Play("case_close");
        await Wait.Seconds(1, Alive);

        SoundWrapper.Play("case_slide");
        var slides = Task.WhenAll(PlaySuitcaseOutAsync(), PlayBoardOutAsync());
        PlayStageRewardAsync(clearedStageCase).Forget();
        await slides;

        RefreshBoard();
        RefreshProgressBar(animated: true);
        SoundWrapper.Play("case_slide");
        await PlayBoardAndSuitcaseInSequenceAsync();
        suitcaseMask.Enabled = false;
        blackoutCurtain.gameObject.SetActive(false);
        if (pendingPickaxeReward > 0)
            await PlayPickaxeGrantAnimAsync(pendingPickaxeReward);
        pendingPickaxeReward = 0;
        RefreshPickaxeCount(0);
    }

    [NonTryCatchable]
    Task PlaySuitcaseOutAsync()
    {
        suitcaseMask.Enabled = true;
        return Tween.MoveAnchoredY(suitcaseRt, suitcaseOrigY - 400, SlideSeconds).Await(Alive);
    }

    [NonTryCatchable]
    Task PlayBoardOutAsync() => Tween.MoveAnchoredX(boardArea, boardOriginalX - 1000, SlideSeconds).Await(Alive);

    [NonTryCatchable]
    async Task PlayBoardAndSuitcaseInSequenceAsync()
    {
        boardArea.AnchoredPosition = boardArea.AnchoredPosition with { X = boardOriginalX + 1000 };
        suitcaseRt.AnchoredPosition = suitcaseRt.AnchoredPosition with { Y = suitcaseOrigY + 300 };
        await Tween.Sequence()
            .Append(Tween.MoveAnchoredX(boardArea, boardOriginalX, SlideSeconds).Ease(Ease.OutBack, .5f))
            .Join(Tween.MoveAnchoredY(suitcaseRt, suitcaseOrigY, SlideSeconds).Ease(Ease.OutBack, 1))
            .Join(Tween.Alpha(blackoutCurtain, 0, .5f))
            .Append(Tween.MoveAnchoredY(pickaxeCountArea, pickaxeOriginalY, .5f))
            .Await(Alive);
        suitcaseAnimator.SetTrigger(Open);
    }

    [NonTryCatchable]
    async Task PlayStageRewardAsync(int stageCase)
    {
        using var held = new ScreenMultiLock();
        var rewards = EventRewardChestPreview.ResolveRewards(GemDigCaseConfig.GetCaseRewards(stageCase));
        pendingPickaxeReward = GemDigCaseConfig.PickaxesIn(rewards);
        var origin = Tick(caseItems[stageCase - 1]);
        foreach (var (reward, x) in rewards.Zip(GetSpreadPositions(rewards.Count)))
        {
            var cell = NewCell(reward, origin, glow: true).Scaled(1.15f);
            SoundWrapper.Play("bonusbubble_add");
            _ = cell.transform.DoRewardPop(new(x, 60, 0)).OnComplete(() => LandReward(cell));
            await Wait.Seconds(.1f, Alive);
        }
    }

    /// <returns>Where its reward stood.</returns>
    Vector3 Tick(GemDigCaseItem item)
    {
        var origin = item.GetRewardOrigin().Position;
        PlaceEffect(CheckEffect, origin);
        item.PlayCheckAnimation();
        return origin;
    }

    RewardDrawer NewCell(RewardInfo reward, Vector3 position, bool glow)
    {
        var cell = Templates.Get(RewardDrawer.PoolName)!.Create<RewardDrawer>(effectRoot);
        cell.DrawNewReward(reward, glow);
        cell.transform.Position = position;
        return cell;
    }

    void LandReward(RewardDrawer cell)
    {
        if (cell == null)
            return;
        if (cell.ItemId == GemDigUserData.PickaxeId && pendingPickaxeDrawer == null)
            pendingPickaxeDrawer = cell;
        else if (CollectionPackItem.IsPack(cell.ItemId))
            cell.transform.DoFloatAndFadeOut();
        else
            cell.transform.DoFloatAndFadeOut(popDuration: 0).OnComplete(() => Destroy(cell.Live()?.gameObject));
    }

    [NonTryCatchable]
    async Task PlayPickaxeGrantAnimAsync(int count)
    {
        var target = pickaxeCountArea.Position + Vector3.UnitY / 2;
        var cell = pendingPickaxeDrawer.Live();
        pendingPickaxeDrawer = null;
        if (cell == null)
        {
            cell = NewCell(RewardInfo.Pickaxe(count), target + Vector3.UnitY, glow: false);
            await Tween.Scale(cell.transform, 0, 1, .25f).Ease(Ease.OutBack).Await(Alive);
        }
        await Tween.Move(cell.transform, target, .6f).Ease(Ease.InBack, 1).Await(Alive);
        SoundWrapper.Play("bonusbubble_add");
        PlaceEffect(CheckEffect, target);
        RefreshPickaxeCount(0);
        Tweens.Complete(txtPickaxeCount.transform);
        _ = Tween.PunchScale(txtPickaxeCount.transform, .22f, .4f, 6, .5f);
        Destroy(cell.gameObject);
        await Wait.Seconds(.05f, Alive);
    }

    [NonTryCatchable]
    async Task PlayFinalStageClearAsync()
    {
        suitcaseAnimator.SetTrigger(Close);
        await Wait.Seconds(1.5f, Alive);
        progressScroll.HorizontalPosition = 1;
        Tick(grandPrizeItem);
        await Wait.Seconds(.7f, Alive);

        var title = RewardChestNewPopup.TitleSpec.WithBanner(FinalTitleBannerName, new("You completed all the cases!"));
        var prize = new RewardChestNewPopup.Param(GemDigCaseConfig.GetCaseRewards(GemDigCaseConfig.MaxCaseNumber), title,
            RewardChestNewPopup.Body.Chest, chestSkin: RewardChestBase.EventType.GemDigFinal, rank: 1, useConfetti: false);
        await Scene.ShowAsync(nameof(RewardChestNewPopup), prize).Until(Alive);

        SoundWrapper.Play("complete");
        congratsRoot.SetActive(true);
        foreach (var part in congratsRoot.transform.Children)
            _ = Tween.Scale(part, 0, 1, .5f).Ease(Ease.OutBack);
        PlaceEffect(CheckEffect, congratsRoot.transform.Position, scale: 3);
    }
}
