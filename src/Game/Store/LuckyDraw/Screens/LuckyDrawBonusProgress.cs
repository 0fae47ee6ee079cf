/*
 * Shows a season's bingo bonuses as up to four chests along a gauge, in a bubble that opens and
 * closes by scale. Init has to come first, since progress, claims and tooltips look bonuses up by
 * index. From then on the owner drives it: PlayProgressAsync fills the gauge and swaps counts for
 * claim buttons, ClaimClicked reports a press, and OpenChest marks the bonus as claimed. Nothing
 * is granted here. Toggle, Close and SetOpenAsync all go through SetOpen, which keeps the flag,
 * curtain and tween together.
 */
namespace Orbolo;

/// <summary>The bubble beside the badge: a chest for each bonus along a gauge of bingos.</summary>
public class LuckyDrawBonusProgress : CustomUIBehaviour
{
    internal const int MilestoneCount = 4;

    /// <summary>The tip of a tooltip's tail lies this far below its place.</summary>
    const float RewardBubbleTailTipDepth = 17;

    /// <summary>The parts of one bonus. It shows its count, its button or its mark.</summary>
    internal sealed record Milestone(
        RectTransform Root, Label Count, CustomButton Claim, GameObject ClaimedMark, Image Chest, CustomButton ChestButton,
        ChestTooltipHandler Tooltip);

    [Bound] internal CheckpointGauge gauge = null!;
    [Bound] internal Milestone[] milestones = null!;
    [Bound] internal GameObject curtain = null!;

    /// <summary>What opens and closes the bubble; a press on it isn't one outside.</summary>
    [Bound] internal RectTransform toggleArea = null!;

    /// <summary>
    /// An index here is also the index of the milestone and the bit in the claimed mask.
    /// </summary>
    IReadOnlyList<LuckyDrawBonus> bonuses = [];
    Func<int, IReadOnlyList<RewardInfo>>? rewardsOfBonus;
    /// <summary>
    /// The latest opening or closing, kept so that it can be cut short or awaited.
    /// </summary>
    Tween openTween;

    /// <summary>Gets the bonus's index.</summary>
    public event Action<int>? ClaimClicked;

    public bool IsOpen { get; private set; }

    /// <summary>Its buttons work, and a press outside closes it.</summary>
    public bool IsInteractable { get; set; }

    /// <summary>How far a tooltip's tail reaches into its chest.</summary>
    public float RewardBubbleTailOverlap { get; set; } = 3;

    /// <summary>
    /// The amount at which the gauge is full. It trusts the last bonus to have the highest bingo
    /// count.
    /// </summary>
    int LastPoint => bonuses.Count == 0 ? 0 : bonuses[^1].BingoCount;

    protected override void OnCreate()
    {
        // Wired once by position. The bonus is looked up at the click, so a later Init needs no
        // new handlers.
        foreach (var (index, milestone) in milestones.Index())
        {
            milestone.Claim.Clicked.Add(() => OnClickClaim(index));
            milestone.ChestButton.Clicked.Add(() => ToggleTooltip(index));
        }
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        var pointer = GamepadInput.PointerPosition;
        // Tooltips reach beyond the bubble, so they are tested on their own. The toggle area is
        // left out because its own click would open the bubble again right after this closed it.
        if (GamepadInput.PointerDown && IsInteractable && !CanvasPoint.Contains(toggleArea, pointer)
            && !CanvasPoint.Contains(RectTf, pointer)
            && !Array.Exists(milestones, milestone => milestone.Tooltip.Contains(pointer)))
            Close();
        // Works on release and spares the tooltip under the pointer.
        if (GamepadInput.PointerUp)
            foreach (var milestone in milestones)
                if (!milestone.Tooltip.Contains(pointer))
                    milestone.Tooltip.HideByOutsideTap();
    }

    public void Init(
        IReadOnlyList<LuckyDrawBonus> seasonBonuses, int bingos, int claimedMask, Func<int, IReadOnlyList<RewardInfo>> rewardsOf)
    {
        if (seasonBonuses.Count > milestones.Length)
            DebugWrapper.LogError($"LuckyDrawBonusProgress.Init::{seasonBonuses.Count} bonuses > {milestones.Length} milestones");
        // Bonuses beyond the milestones are dropped after the log, so no index below can run past
        // the array.
        bonuses = [.. seasonBonuses.Take(milestones.Length)];
        rewardsOfBonus = rewardsOf;
        gauge.SetCheckpointAmounts([.. bonuses.Select(static bonus => bonus.BingoCount)]);
        gauge.UpdateGaugeImmediate(bingos, LastPoint);
        foreach (var (index, milestone) in milestones.Index())
        {
            milestone.Root.gameObject.SetActive(index < bonuses.Count);
            if (index < bonuses.Count)
                Draw(index, bingos >= bonuses[index].BingoCount, LuckyDrawBoard.Has(claimedMask, index));
        }
    }

    /// <summary>Fills the gauge, and turns the count of each bonus on the way into its button.</summary>
    public async Task PlayProgressAsync(int from, int to, LuckyDrawFxSettings fx, CancellationToken token)
    {
        // The start is exclusive, as a bonus at that count was reached before. With bonuses at 1,
        // 3 and 5 bingos, going from 1 to 3 passes only the second. Index comes before Where, so
        // the number still fits the milestone.
        foreach (var (index, bonus) in bonuses.Index().Where(passed => from < passed.Item.BingoCount && passed.Item.BingoCount <= to))
        {
            await gauge.UpdateGaugeAsync(bonus.BingoCount, LastPoint, fx.bubbleFillSecondsPerBingo, token);
            var count = milestones[index].Count.transform.Parent;
            var claim = milestones[index].Claim;
            // The count has to be at scale 0 before Draw hides it and shows the button, or the
            // swap would be seen as a jump.
            await Tween.Scale(count, 0, fx.claimSwapShrinkSeconds).Ease(Ease.InQuad).Await(token);
            Draw(index, isReached: true, isClaimed: false);
            _ = Tween.Scale(claim, 0, 1, fx.claimSwapGrowSeconds).Ease(Ease.OutBack);
            await fx.claimBurst.PlayAsync(milestones[index].Root, token, fx.motion);
        }
        // Goes the rest of the way when the new count lies past the last bonus that was reached.
        if (gauge.CurrentValue < to)
            await gauge.UpdateGaugeAsync(to, LastPoint, fx.bubbleFillSecondsPerBingo, token);
    }

    public void Toggle() => SetOpen(!IsOpen);

    public void Close() => SetOpen(false);

    public Task SetOpenAsync(bool isOpen, CancellationToken token) => SetOpen(isOpen).Await(token);

    /// <returns>The chest, which is open now.</returns>
    public Transform OpenChest(int index)
    {
        Draw(index, isReached: true, isClaimed: true);
        SoundWrapper.Play(LuckyDrawConfig.Sound.ChestOpen);
        return milestones[index].Chest.transform;
    }

    Tween SetOpen(bool isOpen)
    {
        // Asking for the present state returns its tween, so SetOpenAsync waits for a movement
        // that is already under way.
        if (isOpen == IsOpen)
            return openTween;

        IsOpen = isOpen;
        curtain.SetActive(isOpen);
        // A shrink left running would switch the bubble off at its end, even if it had been opened
        // again meanwhile.
        openTween.Kill();
        HideTooltips();
        if (!isOpen)
            return openTween = transform.CustomShrink().OnComplete(() => gameObject.SetActive(false));

        this.Scaled(0).gameObject.SetActive(true);
        SoundWrapper.Play("common_button");
        return openTween = transform.CustomEnlarge(1);
    }

    /// <summary>
    /// Exactly one of count, button and mark is visible: claimed wins over reached, and the count
    /// is left for neither. Sprite names start at 1, so index 0 gives luckydraw_chest_1, or
    /// luckydraw_chest_1_open once claimed.
    /// </summary>
    void Draw(int index, bool isReached, bool isClaimed)
    {
        var milestone = milestones[index];
        milestone.Count.Text = bonuses[index].BingoCount.ToString();
        // Back to scale 1, because PlayProgressAsync shrinks it to 0 and a later Init may show it
        // again.
        milestone.Count.transform.Parent!.Scaled(1).gameObject.SetActive(!isReached && !isClaimed);
        milestone.Claim.gameObject.SetActive(isReached && !isClaimed);
        milestone.ClaimedMark.SetActive(isClaimed);
        milestone.Chest.Sprite = Sprites.Get($"luckydraw_chest_{index + 1}{(isClaimed ? "_open" : "")}");
    }

    void HideTooltips() => Array.ForEach(milestones, static milestone => milestone.Tooltip.Hide());

    void OnClickClaim(int index)
    {
        if (!IsInteractable || !IsOpen)
            return;

        HideTooltips();
        ClaimClicked?.Invoke(index);
    }

    void ToggleTooltip(int index)
    {
        var tooltip = milestones[index].Tooltip;
        // An open tooltip can be hidden at any time, but showing one needs an interactable bubble
        // and at least one reward.
        if (tooltip.IsActive)
            tooltip.Hide();
        else if (IsInteractable && rewardsOfBonus?.Invoke(index) is { Count: > 0 } rewards)
        {
            var chest = milestones[index].Chest.Rect;
            // The middle of the chest's top edge, taken through world space because the chest and
            // the tooltip have different parents.
            var top = tooltip.transform.Parent!.ToLocal(chest.ToWorld(new(chest.Rect.X + chest.Rect.Width / 2, chest.Rect.Max.Y, 0)));
            // With an overlap of 3 the tooltip goes 17 - 3 = 14 above the chest's top. Its tail
            // hangs 17 down and so ends 3 inside the chest.
            tooltip.transform.LocalPosition = new(top.X, top.Y + RewardBubbleTailTipDepth - RewardBubbleTailOverlap, 0);
            tooltip.Init(rewards);
            tooltip.Show();
        }
    }

    internal static LuckyDrawBonusProgress Build(Component parent, RectTransform toggleArea)
    {
        const float pitch = 102;
        const float gaugeHeight = -18;
        var shade = parent.Rect("Curtain", 4000, 4000).Off().Add<Image>().Tinted(KeyColour.Navy.Line with { A = .3f });
        // Presses pass through the shade, since closing is handled in OnUpdate.
        shade.IsRaycastTarget = false;
        // First among its siblings, so the shade is drawn behind the badge and the bubble.
        shade.transform.SiblingIndex = 0;
        var bubble = parent.Card(444, 164).Pivot(0, .5f).Named("Bonuses").Off().Add<LuckyDrawBonusProgress>();
        bubble.toggleArea = toggleArea;
        bubble.curtain = shade.gameObject;
        bubble.Picture("tip_arrow").At(-4, 0, ChildAlign.MiddleLeft).transform.LocalAngle = -90;
        bubble.Label(LuckyDrawTexts.BonusGuide, TextLook.Small with { Size = 23, IsHeavy = true }, 410).At(0, -60);
        var gauge = bubble.gauge = bubble.CheckpointGauge(pitch * 3.5f + 8, Tone.Red, 22).At(-pitch / 4, gaugeHeight);
        gauge.gaugeText!.Off();
        // The gauge begins half a pitch before the first chest, so its points are 1/7, 3/7, 5/7
        // and 1. Leaving aside the 8 extra units of width, it runs from -204 to 153 and the points
        // fall on -153, -51, 51 and 153, the same places that the milestones get below. A change
        // of pitch, shift or count has to keep these in line.
        gauge.checkpoints = [.. Enumerable.Range(0, MilestoneCount).Select(static i => new CheckpointGauge.Checkpoint((i + .5f) / 3.5f))];
        bubble.milestones = [.. Enumerable.Range(0, MilestoneCount).Select(i =>
        {
            var root = bubble.Rect($"Bonus {i + 1}").At((i - 1.5f) * pitch, gaugeHeight);
            var chest = root.Icon($"luckydraw_chest_{i + 1}", 64 + i * 4).At(0, 54);
            var count = root.CountBadge("", Tone.Purple);
            var claim = root.Button(LuckyDrawTexts.Claim, Tone.Yellow, 98, 48);
            var tooltip = root.Rect("Tooltip").At(0, 96).Off().Add<ChestTooltipHandler>();
            return new Milestone(root, count, claim, root.Icon("seal_chosen", 38).gameObject, chest, chest.AsButton(), tooltip);
        })];
        return bubble;
    }
}
