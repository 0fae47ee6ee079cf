/*
 * Plays the show for the lines that a draw completed. PlayBingoAsync leads it: the tiles light up
 * outwards from the drawn one, the text appears, a light flies to the badge, and the badge counts
 * up while the bubble opens and fills. The board holds the draw by then, so the count before it is
 * worked out backwards. Glows live in lineGlows from LightLineTile until EndLineTiles, which also
 * puts the tile order back. Waits take the popup's Token, so a cancel ends the chain there.
 */
using static Orbolo.LuckyDrawConfig;
using static Orbolo.LuckyDrawFxSettings;

namespace Orbolo;

// Complete lines light up, the tube announces them, and a light carries them to the badge.
public partial class LuckyDrawPopup
{
    /// <summary>By slot.</summary>
    readonly GameObject?[] lineGlows = new GameObject?[LuckyDrawBoard.SlotCount];

    [SkipExecTimeCheck]
    async Task PlayBingoAsync(IReadOnlyList<int> lines, int drawnSlot)
    {
        SetState(PopupState.Bingo);
        var to = LuckyDrawBoard.CountBingos(Board.OwnedMask);
        // The board already counts the new lines: 3 bingos with 2 of them new means starting from
        // 1.
        var from = Math.Max(0, to - lines.Count);
        // Going through a mask lists a tile once, even where two complete lines cross.
        var onLines = LuckyDrawBoard.SlotsOf(LuckyDrawBoard.SlotsMask(lines)).ToList();
        await DelayAsync(Fx.bingoStartDelaySeconds, Token);
        SoundWrapper.Play(Sound.BingoComplete);
        await LightLineTilesAsync(onLines, drawnSlot);
        await Wait.All(onLines.Select(slot => PlayTileFx(Fx.lineFlash, slots[slot])));
        await DelayAsync(Fx.bingoTextDelaySeconds, Token);

        var glitch = await ShowBingoTextAsync(lines.Count);
        bingoCurtain.SetActive(false);
        EndLineTiles(onLines);
        await Wait.All(Tween.Scale(bingoText, 0, Fx.bingoTextOutSeconds).Ease(Fx.bingoTextOutEase).Await(Token), FlyLightToBadgeAsync());
        LuckyDrawFxSlot.Despawn(ref glitch);
        bingoScreen.Off();

        Announce(Sound.BadgeArrive);
        // Puts the bubble back to the earlier count, so that there is a stretch left to fill.
        InitBonuses(from);
        // Keeps the first task, so the bubble plays once even if the badge asks for it again.
        Task? bubble = null;
        await Wait.All(
            badge.PlayCountUpAsync(from, to, Fx, () => bubble ??= PlayBubbleAtPointAsync(from, to), Token),
            PlayFx(Fx.progressBurst, ProgressFxTarget));
    }

    /// <summary>In rings around the tile that was drawn, which lies before all others.</summary>
    async Task LightLineTilesAsync(List<int> onLines, int drawnSlot)
    {
        var lit = 0;
        foreach (var ring in onLines.GroupBy(slot => LuckyDrawBoard.DistanceBetween(drawnSlot, slot)).OrderBy(static ring => ring.Key))
        {
            // The first ring comes at once and each later one after the interval.
            await DelayAsync(lit == 0 ? 0 : Fx.bingoBounceInterval, Token);
            HapticHelper.TryPlayHaptic(Haptic.TileLight);
            // Ranks fall as tiles light up: with 5 tiles they go 4, 3, 2, 1, 0, and the drawn
            // tile, at distance 0, gets the highest.
            foreach (var slot in ring)
                LightLineTile(slot, raisedRank: onLines.Count - ++lit);
        }
    }

    void LightLineTile(int slot, int raisedRank)
    {
        SetSlotCanvasOrder(slots[slot], raisedRank);
        slots[slot].ShowLit();
        // An older glow goes first, or its reference would be overwritten and it would stay on the
        // tile.
        LuckyDrawFxSlot.Despawn(ref lineGlows[slot]);
        lineGlows[slot] = Fx.lineGlow.Spawn(slots[slot].transform);
    }

    void EndLineTiles(List<int> onLines)
    {
        foreach (var slot in LuckyDrawBoard.Slots)
            LuckyDrawFxSlot.Despawn(ref lineGlows[slot]);
        foreach (var tile in onLines.Select(slot => slots[slot]))
        {
            // A tween still running would overwrite the scale that is set next.
            Tweens.Kill(tile.transform);
            tile.Scaled(1).SetState(LuckyDrawSlotState.Bingo);
            SetSlotCanvasOrder(tile, Resting);
        }
        RestoreTileOrder();
    }

    /// <summary>The text pops in, flickers twice and swells.</summary>
    /// <returns>The flicker, if it lasts while the text shrinks.</returns>
    async Task<GameObject?> ShowBingoTextAsync(int bingos)
    {
        bingoScreen.gameObject.SetActive(true);
        bingoCurtain.SetActive(true);
        bingoText.Write(bingos == 1 ? LuckyDrawTexts.BingoCountOne : LuckyDrawTexts.BingoCountMany, bingos);
        Announce(Sound.BingoEffect);
        _ = Tween.Alpha(bingoScreen, 0, 1, Fx.bingoFadeSeconds);
        await PlayFx(Fx.bingoText, bingoText.transform);
        await DelayAsync(Fx.bingoTextHoldSeconds, Token);

        var glitch = Fx.bingoGlitch.Spawn(bingoText.transform);
        await DelayAsync(Fx.bingoGlitch.duration, Token);
        if (Fx.bingoGlitchGapSeconds > 0)
        {
            glitch.Live()?.SetActive(false);
            await DelayAsync(Fx.bingoGlitchGapSeconds, Token);
            glitch.Live()?.SetActive(true);
            // The swelling takes the last part of this stretch. If the second flicker lasts 1
            // second, the ratio is .6 and the swelling .2, the wait is .4 and the shrinking starts
            // at .6.
            await DelayAsync(Fx.bingoGlitchSecondSeconds * Fx.bingoShrinkStartRatio - Fx.bingoTextGrowSeconds, Token);
        }
        await Tween.Scale(bingoText, Fx.bingoTextGrowScale, Fx.bingoTextGrowSeconds).Ease(Fx.bingoTextGrowEase).Await(Token);
        if (!Fx.bingoGlitchWhileShrinking)
            LuckyDrawFxSlot.Despawn(ref glitch);
        return glitch;
    }

    async Task FlyLightToBadgeAsync()
    {
        // Runs beside the shrinking text and starts part of the way through it: .4 seconds at a
        // ratio of .5 gives a wait of .2.
        await DelayAsync(Fx.bingoTextOutSeconds * Fx.bingoFlyStartRatio, Token);
        var light = Fx.bingoFly.Spawn(badge.transform.Parent);
        await Tween.Move(light, bingoText.transform.Position, badge.transform.Position, Fx.bingoFly.duration)
            .Ease(Ease.InCubic).Await(Token);
        LuckyDrawFxSlot.Release(ref light);
    }

    async Task PlayBubbleAtPointAsync(int from, int to)
    {
        // A bubble that the player has opened already needs no pause before it fills.
        await DelayAsync(bonusProgress.IsOpen ? 0 : Fx.bubbleOpenDelaySeconds, Token);
        await bonusProgress.SetOpenAsync(true, Token);
        await bonusProgress.PlayProgressAsync(from, to, Fx, Token);
    }
}
