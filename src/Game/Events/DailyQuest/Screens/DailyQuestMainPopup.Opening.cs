/*
 * Plays the unlocking of new stages and the two-step lesson of a season type; OnWillEnter starts
 * both without waiting for them. The unlock sequence walks the new groups one by one, drawing each
 * through ShowGroup before its slots run AnimateUnlockAsync. The lesson alternates short screen
 * locks with PlayTutorialPopup. It shares isPlayTutorial and tutorialCancellation with the rest of
 * the popup, which refuses to close while the flag is set and cancels the source on leaving.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

// What plays when it opens: stages that were unlocked since the last visit, and the lesson of a kind of season.
public partial class DailyQuestMainPopup
{
    CancellationTokenSource? tutorialCancellation;
    bool isPlayTutorial;

    [SkipExecTimeCheck]
    async Task PlayIntroUnlockSequenceAsync(int fromGroup, int toGroup)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Wait.UnscaledSeconds(.5f, Alive);
        for (var group = fromGroup; group <= toGroup && this != null; group++)
        {
            ShowGroup(group);
            var locked = slotItems.FindAll(static item => item.gameObject.ActiveSelf);
            // These groups are unlocked already, so the locked view is forced back on for
            // AnimateUnlockAsync to remove.
            locked.ForEach(static item => item.ForceLockedView());
            await Wait.UnscaledSeconds(.3f, Alive);
            await Wait.All(locked.Select(static item => item.AnimateUnlockAsync()));
            // Recorded after each group and not once at the end, so a sequence broken off at the
            // second of three groups resumes there at the next opening.
            DailyQuestManager.SetShownUnlockGroup(group);
        }
        this.Live()?.ShowGroup(toGroup);
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ShowTutorialAsync()
    {
        // The finally block clears the field before the using disposes the source at the method's
        // exit, so OnWillLeave does not cancel a disposed one.
        using var leaving = tutorialCancellation = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        try
        {
            await Hold(.5f);
            await Point(tutorialTarget1, tutorialBtn1, TUTORIAL_DESC_1, DailyQuestLook.Title(curSeasonType), above: 400, isLast: false);
            await Hold(.5f);
            // Not awaited yet, because the bubble of the third chest has to appear while this last
            // step is still on the screen.
            var second = Point(tutorialTarget2, tutorialBtn2, TUTORIAL_DESC_2, DailyQuestLook.TokenName(curSeasonType), -200, isLast: true);
            await Hold(.25f);
            milestones[2].ShowRewardBubble(packInfo: false);
            await second;
            return ZelqResult.Success;
        }
        catch (OperationCanceledException)
        {
            return ZelqResult.Success;
        }
        finally
        {
            isPlayTutorial = false;
            tutorialCancellation = null;
            tutorialBtn1.Live()?.gameObject.SetActive(false);
            tutorialBtn2.Live()?.gameObject.SetActive(false);
        }

        async Task Hold(float seconds)
        {
            using var screenLock = new ScreenMultiLock(enableCurtain: false);
            await Wait.Seconds(seconds, leaving.Token);
        }

        static Task Point(GameObject target, CustomButton button, string format, string word, float above, bool isLast)
        {
            button.gameObject.SetActive(true);
            return Scene.ShowAsync(nameof(PlayTutorialPopup), new PlayTutorialPopup.Param
            {
                message = LocalizedStringFormatter.Format(format, word),
                isUseLocalization = false,
                targetObjs = [target, button.gameObject],
                messageBoxTransform = target.transform,
                messageBoxOffset = new(0, above),
                isHideIndicator = true,
                showTapToContinue = isLast,
            });
        }
    }
}
