/*
 * Moves the ladder: the bars that fill on opening, the scrolling, the unlock after a purchase and
 * the claim of a step. The rows animate themselves; the code here picks which of them take part,
 * sets the order and locks the screen where a tap would disturb. Most waits take Alive, and the
 * code after a purchase also checks that the popup still exists.
 */
namespace Orbolo;

public partial class CoinDashPopup
{
    /// <summary>The popup stands still for so long before its list moves.</summary>
    const float OpeningSeconds = .5f;

    /// <summary>The bars fill from where they stood when the player last looked.</summary>
    async Task AnimateProgressOnOpenAsync(int previousClearedCount)
    {
        var current = side.Cleared;
        var open = questSteps.Where(row => !side.IsClaimed(row.StepIndex)).ToList();
        // The rows that became full since the last look. With 4 wins then and 8 now, the steps for
        // 5 and 7 wins count, and the list scrolls to the one for 7.
        var reached = open.FindAll(row => previousClearedCount < row.RequiredWins && row.RequiredWins <= current);
        open.ForEach(row => row.ResetProgressBar(previousClearedCount));
        // Hidden until the bar is full; the row's own animation shows the claim area again.
        reached.ForEach(static row => row.HideClaimButton());
        await Wait.Seconds(OpeningSeconds, Alive);
        await Wait.All(
        [
            .. open.Select(row => row.AnimateProgressAsync(previousClearedCount, current, questScrollRect.Window)),
            ScrollToCenterAsync(reached.LastOrDefault()),
        ]);
    }

    async Task FocusStepOnOpenAsync(int stepIndex)
    {
        await Wait.Seconds(OpeningSeconds, Alive);
        await ScrollToCenterAsync(GetQuestStep(stepIndex));
    }

    /// <summary>Only downwards: a row above the middle stays where it is.</summary>
    async Task ScrollToCenterAsync(CoinDashQuestStep? step)
    {
        var window = questScrollRect.Window;
        var content = questScrollRect.Content!;
        // How far the content can move. At 0 or less everything fits, and the division by it below
        // is never reached.
        var way = content.Size.Y - window.Size.Y;
        if (step == null || way <= 0 || !IsStepBelowViewportCenter(step))
            return;

        // Puts the row in the middle, as far as the ends of the list allow. With content 1000
        // high, a window of 450 and a row at -600, way is 550 and offset 600 - 225 = 375. The
        // position counts from 1 at the top, so it ends at 1 - 375 / 550, about 0.32.
        var offset = Math.Clamp(-content.ToLocal(step.transform.Position).Y - window.Size.Y / 2, 0, way);
        await Tween.Value(questScrollRect.VerticalPosition, 1 - offset / way, .5f, position => questScrollRect.VerticalPosition = position)
            .Ease(Ease.InOutQuad).LinkTo(this).Await(Alive);
    }

    bool IsStepBelowViewportCenter(CoinDashQuestStep step) =>
        questScrollRect.Window.ToLocal(step.transform.Position).Y < questScrollRect.Window.Rect.Centre.Y;

    async Task PlayUnlockAndRefreshAsync()
    {
        if (this == null)
            return;
        await PlayUnlockEffectAsync();
        if (this != null)
            RefreshAll();
    }

    async Task PlayUnlockEffectAsync()
    {
        SoundWrapper.Play(CoinDashQuestStep.LockSound);
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Wait.All(questSteps.Where(row => row.IsVisibleInScrollRect(questScrollRect.Window))
            .Select(static row => row.AnimateUnlockAsync()));
    }

    /// <summary>The row gives up its coins, sinks, and rises again at the end of the list.</summary>
    async Task ClaimStepAsync(int stepIndex)
    {
        // The cycle may have ended while the popup was open; this must come first, since it can
        // replace the side that the claim goes to.
        FollowCycle();
        if (side.IsClaimed(stepIndex) || side.Claim(stepIndex).HasError() || GetQuestStep(stepIndex).Live() is not { } row)
            return;

        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(.05f, Alive);
            // Not awaited, so the coins fly while the row shows its check mark.
            coinBar.AnimateCoins(row.coinTransform, afterDelay: 0).Forget();
            await row.AnimateClaimAsync();
            await row.AnimateSinkAsync();
            row.transform.SetAsLastSibling();
            await row.AnimateRiseAsync();
        }
        coinBar.Refresh();
        if (!side.HasUnclaimedStep)
            BadgeWrapper.TryRemoveAndUpdate(CoinDashManager.RewardBadgePath);
        RefreshDescText();
    }
}
