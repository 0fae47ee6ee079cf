/*
 * Fills a hover bubble with just the icons whose checks pass, shared out over rows. ShowWithData
 * leads to Init, which has the subclass build its checks in SetActions, runs them, arranges the
 * icons and lets the base class place the bubble. Appear then activates the object, and OnEnable
 * starts the layout. ShowInPlace skips Init, so it keeps the icons of the last showing.
 */
namespace Orbolo;

/// <summary>A hover bubble with rows of icons below its message. Each icon has a check that says whether it shows, and its text.</summary>
public abstract class TextWithItemBubble : ProfileHoverBubble
{
    /// <summary>
    /// BubbleKit multiplies it by the width of an icon cell, so it also sets the width of the
    /// double tag bubble.
    /// </summary>
    public const int MaxColumns = 5;
    const float GrowSeconds = .15f;

    [Bound] internal SizeFitter bgLayoutGroup = null!;
    [Bound] internal SizeFitter itemLayoutGroup = null!;

    /// <summary>One icon and one text for each check, in their order.</summary>
    [Bound] internal List<GameObject> items = [];

    [Bound] internal List<Label> texts = [];
    [Bound] internal List<RectTransform?> rows = [];

    [NotCopied] protected List<Func<(bool isShown, string text)>>? checkActiveItemActions;

    public abstract ZelqResult SetActions();

    public override ZelqResult Init(Vector3 position, bool inverseY, string? text, bool needLocalizing)
    {
        SetActions();
        var checks = checkActiveItemActions ?? [];
        var isConsistent = checks.Count == 0 || items.Count == checks.Count && texts.Count == checks.Count;
        if (DebugWrapper.CheckAssert(isConsistent, static () => "TextWithItemBubble.Init::All fields must have the same count"))
            return ZelqResult.Failure;

        var shown = new List<GameObject>();
        for (var i = 0; i < checks.Count; i++)
        {
            var (isShown, words) = checks[i]();
            items[i].SetActive(isShown);
            if (!isShown)
                continue;
            RtlTextHelper.SetText(texts[i], words);
            shown.Add(items[i]);
        }
        itemLayoutGroup.gameObject.SetActive(shown.Count > 0);
        ArrangeRows(shown);
        return base.Init(position, inverseY, text, needLocalizing);
    }

    public override ZelqResult DoAppear() => Appear(() =>
    {
        // Prepare has left the alpha at 0 and this entrance only scales, so the bubble would stay
        // invisible without this.
        canvasGroup.Live()?.Alpha = 1;
        scaleRoot.LocalScale = Vector3.Zero;
        return Tween.Sequence().Append(Tween.Scale(scaleRoot, 1, GrowSeconds).Ease(Ease.Linear));
    });

    public override ZelqResult DoDisappear() =>
        Disappear(() => Tween.Sequence().Append(Tween.Scale(scaleRoot, 0, GrowSeconds).Ease(Ease.Linear)));

    /// <summary>Five to a row, and what is left in the last; no icon stands alone there.</summary>
    public static int[] GetRowCounts(int count, int maxRows)
    {
        if (count < 1 || maxRows < 1)
            return [];
        var counts = new int[Math.Min((count + MaxColumns - 1) / MaxColumns, maxRows)];
        Array.Fill(counts, MaxColumns);
        // The last row takes the remainder: 11 icons in 3 rows give 5, 5, 1, and the step below
        // makes that 5, 4, 2. It takes the overflow too: 16 in 3 rows give 5, 5, 6.
        counts[^1] = count - MaxColumns * (counts.Length - 1);
        if (counts is [.., _, 1])
        {
            counts[^2]--;
            counts[^1]++;
        }
        return counts;
    }

    protected override void OnEnable() => StartRoutine(RebuildLayout());

    /// <summary>
    /// The icon area is laid out first and the body a frame later, because the body's height
    /// depends on that area.
    /// </summary>
    IEnumerator RebuildLayout()
    {
        Layout.Rebuild(itemLayoutGroup.gameObject.rect);
        yield return null;
        Layout.Rebuild(bgLayoutGroup.gameObject.rect);
    }

    void ArrangeRows(List<GameObject> shown)
    {
        var counts = GetRowCounts(shown.Count, rows.Count);
        var placed = 0;
        var due = 0;
        for (var i = 0; i < rows.Count; i++)
        {
            // A running total, so icons meant for a missing row move on to the next live one. A
            // row for which nothing is due is hidden.
            due += counts.ElementAtOrDefault(i);
            if (rows[i].Live() is not { } row)
                continue;
            row.gameObject.SetActive(due > placed);
            for (; placed < due; placed++)
            {
                shown[placed].transform.SetParent(row, keepWorld: false);
                // An icon may still be in this row from an earlier showing; moving each to the end
                // keeps them in the order of the checks.
                shown[placed].transform.SetAsLastSibling();
            }
        }
    }
}
