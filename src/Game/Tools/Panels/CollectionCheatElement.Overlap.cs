/*
 * Tests that a reward chest shown over a waiting badge pack does not end the pack's request.
 * testPackChestOverlapAsync checks the conditions and blocks a second run, and OverlapPackAndChest
 * then opens the pack, waits for it to appear, shows the chest and asserts that the pack is still
 * open. The rewards are real: the lower pack is queued and saved, and claiming the chest pays out.
 */
namespace Orbolo;

// Opens a reward chest over a pack that waits for its tap: the pack has to go on waiting.
partial class CollectionCheatElement
{
    const float PackWaitSeconds = 10;

    /// <summary>
    /// Set for the whole run and cleared in a finally block, so an exception cannot leave the test
    /// blocked.
    /// </summary>
    static bool packChestTestRunning;

    [SkipExecTimeCheck]
    static async Task testPackChestOverlapAsync()
    {
        if (packChestTestRunning)
            return;
        packChestTestRunning = true;
        try
        {
            // A pack reward already on screen is refused as well, because IsPackWaiting could not
            // tell it from the pack of this test.
            if (Cheats.Lobby == null || !CollectionRewardGate.CanReceiveExternalPack() || Scene.IsCollectionTutorialActive)
                Cheats.Toast("컬렉션 시즌에 참여한 로비에서 튜토리얼 종료 후 실행하세요");
            else if (CollectionPackInbox.IsPresentingReward)
                Cheats.Toast("진행 중인 배지팩을 모두 받은 뒤 실행하세요");
            else
                await OverlapPackAndChest();
        }
        finally
        {
            packChestTestRunning = false;
        }
    }

    [SkipExecTimeCheck]
    static async Task OverlapPackAndChest()
    {
        EnsureArt();
        var itemId = CollectionPackItem.ItemIdOf(CollectionPackGrade.Standard);
        // The pack has to be queued and saved before it is opened; if the save fails, nothing is
        // shown.
        CollectionPackInbox.Enqueue(Album, itemId, 1, CheatPlace);
        if (!SaveCheatChange("겹침 테스트: 아래 Standard 팩 1개 지급"))
            return;

        // Kept as a task without awaiting it, since it should stay unfinished until the chest has
        // closed.
        var lowerPack = CollectionPackInbox.OpenFromRewardAsync(itemId, CheatPlace);
        var deadline = Time.Unscaled + PackWaitSeconds;
        await Wait.Until(() => lowerPack.IsCompleted || IsPackWaiting() || Time.Unscaled >= deadline);
        // The wait also ends at the deadline, so the state is tested again. The request is then
        // left to finish by itself.
        if (lowerPack.IsCompleted || !IsPackWaiting())
        {
            lowerPack.Forget();
            Cheats.Toast("아래 배지팩이 대기 상태로 표시되지 않아 상자를 띄우지 않았습니다");
            return;
        }
        await CollectionPackPopups.ShowAndWaitAsync(nameof(RewardChestNewPopup), UpperChest());
        // Must come before the await below, after which the task is complete in any case.
        Assertion.Check(!lowerPack.IsCompleted, Tag + "위 상자가 닫히기 전에 아래 팩 요청까지 종료됐다");
        await lowerPack;
    }

    static bool IsPackWaiting() => Scene.CurrentPopup.Live() is CollectionPackRewardPopup && !ScreenMultiLock.IsLock;

    static RewardChestNewPopup.Param UpperChest()
    {
        // One array feeds both the display and the payment, so what the chest shows and what the
        // claim gives come from the same rewards.
        RewardInfo[] rewards = [RewardInfo.Coin(100), new(CollectionPackItem.ItemIdOf(CollectionPackGrade.Premium), 1)];
        return new(
            EventRewardChestPreview.ResolveRewards(rewards),
            RewardChestNewPopup.TitleSpec.TextOnly(new StringWrapper("Congratulations!")),
            chestSkin: RewardChestBase.EventType.TeamChest,
            rank: 3,
            claim: new()
            {
                tryPayOnClaim = () => !RewardManager.GiveRewards(TillowStatus.EARN, CheatPlace, CheatPlace, rewards).HasError(),
            });
    }
}
