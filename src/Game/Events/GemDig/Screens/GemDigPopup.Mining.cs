/*
 * Plays out a tap whose outcome the record already holds, so nothing here decides results.
 * OnTileTapped starts PlayMiningSequenceAsync, which strikes and breaks the ice; a found gem goes
 * on to PlayMineralFoundAsync, and a cleared stage from there to PlayStageClearAsync. The steps
 * are awaited in a chain and share animatingCount and isStageClearing, from which isAnimating is
 * worked out. The finally blocks give both back.
 */
namespace Orbolo;

// Shows what a tap has done. The record has changed already.
public partial class GemDigPopup
{
    const string MiningEffect = "GemDigMining", CrashEffect = "GemTileCrash";
    /// <summary>
    /// The swing clip in BuildMining turns on this same value, so the ice breaks as the pickaxe
    /// lands.
    /// </summary>
    const float StrikeSeconds = .17f;

    bool hitIceToggle;

    [NonTryCatchable]
    async Task PlayMiningSequenceAsync(GemDigTileView targetTile, TileTapResult tapResult, CaseData caseData)
    {
        // Set before the first await, so OnTileTapped refuses further taps at once. The |= keeps a
        // clear that an earlier tap has begun.
        isStageClearing |= tapResult.StageCleared;
        SoundWrapper.Play(hitIceToggle ? "hit_ice_2" : "hit_ice_1");
        hitIceToggle = !hitIceToggle;
        PlaceEffect(MiningEffect, targetTile.transform.Position);
        await Wait.Seconds(StrikeSeconds, targetTile.Alive);

        SoundWrapper.Play("ice_crack");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        targetTile.SetRevealed();
        PlaceEffect(CrashEffect, targetTile.transform.Position);
        if (tapResult.FoundMineral is { } mineral)
            await PlayMineralFoundAsync(mineral, tapResult.MineralIndex, caseData, tapResult);
    }

    [NonTryCatchable]
    async Task PlayMineralFoundAsync(GemDigMineralData mineral, int mineralIndex, CaseData caseData, TileTapResult tapResult)
    {
        // A count and not a flag, as a second gem can be found while the first still flies.
        animatingCount++;
        try
        {
            // A gem whose view is missing or gone gets a new one, so the flight has something to
            // move.
            var view = mineralViewByIndex[mineralIndex].Live() ?? ShowMineralView(mineral, mineralIndex, caseData, animated: true);
            mineralViewByIndex[mineralIndex] = null;
            var target = (RectTransform)mineralSlotViews[mineralIndex].GetChild(0);
            var gem = view.gameObject.rect;
            gem.SetParent(effectRoot);
            // Scale takes over what the size gives up, so the gem looks unchanged as it changes
            // parent: 150 wide for a slot of 50 becomes size 50 at three times the scale.
            gem.LocalScale *= new Vector3(gem.Size / target.Size, 1);
            gem.SetSize(target.Size);
            if (tapResult.StageCleared)
                _ = Tween.MoveAnchoredY(btnTokenRoot, pickaxeOriginalY - 90, .4f);
            await view.PlayDiscoverAnimation(target, target.WorldScale.X / effectRoot.WorldScale.X / .94f);

            gem.SetParent(mineralSlotRoot.Parent);
            HapticHelper.TryPlayHaptic(HapticType.Light);
            FillMineralSlot(mineralIndex);
            SoundWrapper.Play("gem_slot");
            BounceSuitcase();
            // Awaited inside the try, so animatingCount stays up through the stage change too.
            if (tapResult.StageCleared)
                await PlayStageClearAsync(tapResult.ClearedStageCase, tapResult.IsFinalStage);
        }
        finally
        {
            animatingCount--;
        }
    }

    /// <summary>
    /// Both moves aim at heights reckoned from suitcaseOrigY, not from where the suitcase is, so
    /// bounces that overlap don't add up.
    /// </summary>
    void BounceSuitcase() => Tween.Sequence()
        .Append(Tween.MoveAnchoredY(suitcaseRt, suitcaseOrigY - 6, .08f))
        .Join(Tween.Scale(suitcaseRt, .96f, .08f))
        .Append(Tween.MoveAnchoredY(suitcaseRt, suitcaseOrigY, .22f).Ease(Ease.OutBack))
        .Join(Tween.Scale(suitcaseRt, 1, .22f).Ease(Ease.OutBack));

    [NonTryCatchable]
    async Task PlayStageClearAsync(int clearedStageCase, bool isFinalStage)
    {
        try
        {
            if (!isFinalStage)
                ShowBlackoutCurtain();
            ExplodeRemainingTiles();
            // Shards live .7 seconds at the longest, so they are gone before the next scene.
            await Wait.Seconds(.8f, Alive);
            await (isFinalStage ? PlayFinalStageClearAsync() : PlayNextStageTransitionAsync(clearedStageCase));
            DailyQuestFloatingHelper.ShowPending(false);
        }
        finally
        {
            // Runs after a failure too; left set, the flag would keep refusing taps and the close
            // button.
            isStageClearing = false;
        }
    }

    void ShowBlackoutCurtain()
    {
        blackoutCurtain.gameObject.SetActive(true);
        Tween.Alpha(blackoutCurtain, .7f, 1);
    }

    void ExplodeRemainingTiles()
    {
        SoundWrapper.Play("ice_burst");
        foreach (var tile in tileViews.Where(tile => !tile.IsRevealed))
        {
            tile.SetRevealed();
            PlaceEffect(CrashEffect, tile.transform.Position);
        }
    }
}
