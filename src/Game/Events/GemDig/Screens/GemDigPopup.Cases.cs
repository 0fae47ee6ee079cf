/*
 * Plays what follows a cleared case. PlayNextStageTransitionAsync shuts the suitcase, slides it
 * and the board away, rebuilds the board, brings both back and flies the won pickaxes to the
 * counter. PlayFinalStageClearAsync ends the last case with the grand chest and the
 * congratulations. The bonus count travels in pendingPickaxeReward, from the reward step to the
 * end of the transition.
 */
namespace Orbolo;

// From one case to the next, and the grand prize. All rewards are paid already.
public partial class GemDigPopup
{
    const string FinalTitleBannerName = "GemDigTitle";
    const float SlideSeconds = .8f;

    static readonly int Open = Animator.Hash("open"), Close = Animator.Hash("close");

    int pendingPickaxeReward;

    [NonTryCatchable]
    async Task PlayNextStageTransitionAsync(int clearedStageCase)
    {
        suitcaseAnimator.SetTrigger(Close);
        SoundWrapper.Play("case_close");
        await Wait.Seconds(1, Alive);

        SoundWrapper.Play("case_slide");
        // Both slides start here and run alongside the reward show below, which isn't awaited.
        var slides = Wait.All(PlaySuitcaseOutAsync(), PlayBoardOutAsync());
        PlayStageRewardAsync(clearedStageCase).Forget();
        await slides;

        // Rebuilt after the slides, while the board is still moved 1000 aside, so the swap doesn't
        // happen in the player's view.
        RefreshBoard();
        RefreshProgressBar(animated: true);
        SoundWrapper.Play("case_slide");
        await PlayBoardAndSuitcaseInSequenceAsync();
        suitcaseMask.Enabled = false;
        blackoutCurtain.gameObject.SetActive(false);
        // Set by now: PlayStageRewardAsync stores the count before it returns its task, whether or
        // not its show has ended.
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
        // The old case left to the left and downwards; the new one enters from the right and from
        // above.
        boardArea.AnchoredPosition = boardArea.AnchoredPosition with { X = boardOriginalX + 1000 };
        suitcaseRt.AnchoredPosition = suitcaseRt.AnchoredPosition with { Y = suitcaseOrigY + 300 };
        // The slides and the curtain start together. The pickaxe button follows after .8 seconds,
        // and the suitcase opens at 1.3.
        await Tween.Sequence()
            .Append(Tween.MoveAnchoredX(boardArea, boardOriginalX, SlideSeconds).Ease(Ease.OutBack, .5f))
            .Join(Tween.MoveAnchoredY(suitcaseRt, suitcaseOrigY, SlideSeconds).Ease(Ease.OutBack, 1))
            .Join(Tween.Alpha(blackoutCurtain, 0, .5f))
            .Append(Tween.MoveAnchoredY(btnTokenRoot, pickaxeOriginalY, .5f))
            .Await(Alive);
        suitcaseAnimator.SetTrigger(Open);
    }

    /// <summary>
    /// The rewards are resolved once, so that the count and the show go by the same list.
    /// </summary>
    [NonTryCatchable]
    Task PlayStageRewardAsync(int stageCase)
    {
        var rewards = EventRewardChestPreview.ResolveRewards(GemDigCaseConfig.GetCaseRewards(stageCase));
        pendingPickaxeReward = TokenRecords.CountIn(rewards, TokenId);
        return PopStageRewardsAsync(stageCase, rewards, "bonusbubble_add");
    }

    [NonTryCatchable]
    Task PlayPickaxeGrantAnimAsync(int count) =>
        FlyTokensAsync(count, btnTokenRoot.Position + Vector3.UnitY / 2, glow: false, () => RefreshPickaxeCount(0));

    [NonTryCatchable]
    async Task PlayFinalStageClearAsync()
    {
        suitcaseAnimator.SetTrigger(Close);
        await Wait.Seconds(1.5f, Alive);
        SetProgressScrollToEnd();
        Tick(finalStageItem);
        await Wait.Seconds(.7f, Alive);

        var title = RewardChestNewPopup.TitleSpec.WithBanner(FinalTitleBannerName, new("You completed all the cases!"));
        var prize = new RewardChestNewPopup.Param(GemDigCaseConfig.GetCaseRewards(GemDigCaseConfig.MaxCaseNumber), title,
            RewardChestNewPopup.Body.Chest, chestSkin: RewardChestBase.EventType.GemDigFinal, rank: 1, useConfetti: false);
        await Scene.ShowAsync(nameof(RewardChestNewPopup), prize).Until(Alive);

        // No board follows the last case, so the pickaxe button gives way to the congratulations
        // once the wait for the chest popup is over.
        SoundWrapper.Play("complete");
        btnTokenRoot.gameObject.SetActive(false);
        congratsRoot.SetActive(true);
        // These tweens aren't awaited, so the parts grow together while the effect is placed.
        foreach (var part in congratsRoot.transform.Children)
            _ = Tween.Scale(part, 0, 1, .5f).Ease(Ease.OutBack);
        PlaceEffect(CheckEffect, congratsRoot.transform.Position, scale: 3);
    }
}
