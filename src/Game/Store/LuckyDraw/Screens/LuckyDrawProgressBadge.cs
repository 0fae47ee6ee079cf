/*
 * Shows progress towards the next bingo bonus as a chest picture and a "current / next" ribbon.
 * ComputeView turns a bingo count into what to show, Set draws it at once, and PlayCountUpAsync
 * steps through the counts, pausing at each bonus. The count-up uses the bonus list stored by Set,
 * so Set must come first.
 */
using static Orbolo.LuckyDrawFxSettings;

namespace Orbolo;

/// <summary>Tells the player's bingos, how many the next bonus needs, and shows its chest.</summary>
public class LuckyDrawProgressBadge : Component
{
    /// <param name="ChestIndex">-1 for none.</param>
    public readonly record struct View(int Current, int Next, int ChestIndex)
    {
        public string Ribbon => $"{Current} / {Next}";
    }

    [Bound] internal Image chestImage = null!;
    [Bound] internal Label statusText = null!;
    [Bound] internal Sprite[] closedChests = null!;
    [Bound] internal GameObject redDot = null!;

    IReadOnlyList<LuckyDrawBonus> bonuses = [];

    public static View ComputeView(int bingos, IReadOnlyList<LuckyDrawBonus> seasonBonuses)
    {
        // The count doubles as the index of the next bonus, so the list must rise by BingoCount.
        // With bonuses at 1, 3 and 5, 3 bingos reach two of them and show "3 / 5" with chest 2.
        var reached = seasonBonuses.Count(bonus => bonus.BingoCount <= bingos);
        if (reached < seasonBonuses.Count)
            return new(bingos, seasonBonuses[reached].BingoCount, reached);

        // Past the last bonus the ribbon stays full: 8 bingos with bonuses at 1, 3 and 5 show "5 /
        // 5" and keep chest 2. An empty list gives the bingos on both sides and chest -1.
        var last = reached == 0 ? bingos : seasonBonuses[^1].BingoCount;
        return new(last, last, reached - 1);
    }

    public void Set(int bingos, IReadOnlyList<LuckyDrawBonus> seasonBonuses)
    {
        bonuses = seasonBonuses;
        Draw(ComputeView(bingos, bonuses));
    }

    public void SetRedDot(bool visible) => redDot.SetActive(visible);

    /// <summary>One bingo at a time. At each bonus it waits for the caller, and then shows the next chest.</summary>
    public async Task PlayCountUpAsync(int from, int to, LuckyDrawFxSettings fx, Func<Task> onBonusPoint, CancellationToken token)
    {
        // Starts after from, which is on show already; nothing plays if to isn't greater.
        for (var bingos = from + 1; bingos <= to; bingos++)
        {
            // Keeps the old target for the moment it is met: with bonuses at 1, 3 and 5, the third
            // bingo shows "3 / 3" before the ribbon turns to "3 / 5".
            statusText.Text = (ComputeView(bingos - 1, bonuses) with { Current = bingos }).Ribbon;
            await DelayAsync(fx.countUpSecondsPerBingo, token);
            var view = ComputeView(bingos, bonuses);
            if (LuckyDrawBoard.ReachesBonusPoint(bonuses, bingos - 1, bingos))
            {
                await onBonusPoint();
                await DelayAsync(fx.countUpPointHoldSeconds, token);
                await SwapChestAsync(view, fx, token);
            }
            Draw(view);
        }
    }

    async Task SwapChestAsync(View view, LuckyDrawFxSettings fx, CancellationToken token)
    {
        // There is nothing to swap without a chest, or after the last bonus, where the index stays
        // the same.
        if (closedChests.ElementAtOrDefault(view.ChestIndex) is not { } next || next == chestImage.Sprite)
            return;

        await Tween.Scale(chestImage, 0, fx.chestSwapShrinkSeconds).Ease(Ease.InQuad).Await(token);
        // Drawn at scale 0, so the change of picture isn't seen.
        Draw(view);
        await Tween.Scale(chestImage, 1, fx.chestSwapGrowSeconds).Ease(Ease.OutBack).Await(token);
    }

    void Draw(View view)
    {
        // An index without a chest, such as -1, keeps the present picture.
        chestImage.Sprite = closedChests.ElementAtOrDefault(view.ChestIndex) ?? chestImage.Sprite;
        statusText.Text = view.Ribbon;
    }

    internal static LuckyDrawProgressBadge Build(Component parent)
    {
        var badge = parent.Picture("luckydraw_badge").Named("Bonus badge").Add<LuckyDrawProgressBadge>();
        // Sprite names count from 1, the array from 0: chest index 0 is luckydraw_chest_1.
        badge.closedChests =
            [.. Enumerable.Range(1, LuckyDrawBonusProgress.MilestoneCount).Select(static n => Sprites.Get($"luckydraw_chest_{n}")!)];
        badge.chestImage = badge.Picture("luckydraw_chest_1").At(0, 8);
        badge.statusText = badge.Pill("");
        badge.statusText.transform.Parent!.At(0, -54);
        badge.redDot = badge.RedDot().At(40, 42).Off().gameObject;
        return badge;
    }
}
