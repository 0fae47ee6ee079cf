/*
 * Shows the rewards of one slot: OnWillEnter checks and stores the step, pops the title and
 * creates the chest, and ShowAsync then flies it in if it has a source, opens it and reveals the
 * texts and the button. A claim calls the caller's ClaimReward and sends the cells flying. The
 * popup itself doesn't know how the reward is paid.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

/// <summary>A slot's chest and rune in a popup of their own. The event's page uses the shared chest popup instead.</summary>
public sealed class AncientPulseSlotRewardPopup : AncientPulseClaimPopup
{
    [Bound] internal Image runeImage = null!;
    [Bound] internal Sprite[] runeSprites = null!;
    [Bound] internal Label congratsText = null!, runeDescText = null!, claimDescText = null!;
    [Bound] internal GameObject runeRoot = null!;
    [Bound] internal Transform[] titleRoots = null!;
    [Bound] internal AncientPulseChestPresenter chest = null!;

    IReadOnlyList<RewardInfo> rewards = [];
    Action? claimReward;
    bool hasSourceChest;
    Tween titlePop;
    /// <summary>
    /// Taken once, at the first showing, and kept: the pop starts by setting the scale to 0, so a
    /// later reading could catch a title halfway.
    /// </summary>
    Vector3[]? titleHomeScales;

    /// <param name="ClaimReward">Pays the step.</param>
    public sealed record Param(int SlotIndex, IReadOnlyList<RewardInfo> Rewards, Action? ClaimReward)
    {
        /// <summary>The chest flies in from this place and scale of the world.</summary>
        public Param(int slotIndex, IReadOnlyList<RewardInfo> rewards, Vector3 sourcePosition, Vector3 sourceScale, Action? claimReward)
            : this(slotIndex, rewards, claimReward)
        {
            SourceChestPosition = sourcePosition;
            SourceChestScale = sourceScale;
            HasSourceChest = true;
        }

        /// <summary>
        /// The place and scale have meaning only when HasSourceChest is true; the short constructor
        /// leaves them at their defaults.
        /// </summary>
        public Vector3 SourceChestPosition { get; }
        public Vector3 SourceChestScale { get; }
        public bool HasSourceChest { get; }
    }

    /// <summary>The chest's flight is its entrance.</summary>
    public override Task<ZelqResult> AnimationIn() => Task.FromResult(ZelqResult.Success);

    public override ZelqResult OnWillEnter(object? param)
    {
        // A missing parameter, one of another type or an empty reward list is refused before the
        // base call, so the fields of an earlier showing stay untouched.
        if (param is not Param { Rewards.Count: > 0 } step)
            return Refuse(ZelqResult.Failure);
        base.OnWillEnter(param);
        rewards = step.Rewards;
        claimReward = step.ClaimReward;
        hasSourceChest = step.HasSourceChest;
        isClaimed = false;

        // A slot number outside the array keeps the picture that is already there.
        runeImage.Sprite = runeSprites.ElementAtOrDefault(step.SlotIndex) ?? runeImage.Sprite;
        congratsText.Write("Congratulations!");
        runeDescText.Write("You got a Rune!");
        claimDescText.Write("Claim your rewards");
        ShowOpened(false);
        PlayTitlePop();
        chest.Create(rewards, Canvas!.Order - 1);
        // Comes after Create, which sets up the chest that is moved here. Without a source the
        // chest stays in its place.
        if (hasSourceChest)
            chest.PlaceAtSource(step.SourceChestPosition, step.SourceChestScale);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        ShowAsync().Forget();
        return base.OnDidEnter(param);
    }

    [NonTryCatchable]
    protected override Task ClaimAsync()
    {
        // Paid before the flight, so the reward doesn't hang on the animation reaching its end.
        Pay();
        claimDescText.Off();
        chest.Freeze();
        return FlyAsync(chest.GetActiveDrawers());
    }

    [Template(nameof(AncientPulseSlotRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<AncientPulseSlotRewardPopup>((popup, root) =>
    {
        root.RewardLight(-120);
        popup.titleRoots = [root.Wordmark(AncientPulseLook.Look.Title, AncientPulseLook.Look.Key).At(0, 540).transform];
        popup.congratsText = Heading(root, 450);
        popup.runeDescText = Line(root, 396);
        var rune = root.Rect("Rune", 0, 0).At(0, 300);
        rune.Halo(240, AncientPulseLook.Sunlight);
        popup.runeRoot = rune.gameObject;
        popup.runeImage = rune.Icon(AncientPulseLook.RuneOf(0), 120);
        // One sprite for each slot in order, because OnWillEnter picks by the slot's number.
        popup.runeSprites = [.. Enumerable.Range(0, Define.SlotCount).Select(static slot => Sprites.Get(AncientPulseLook.RuneOf(slot)))];
        popup.chest = new()
        {
            chestRoot = root.Rect("Chest", 0, 0).At(0, -270).Scaled(.85f),
            capOpenSprite = StepChestCapOpen,
            capCloseSprite = StepChestCapClose,
            bodySprite = StepChestBody,
        };
        popup.claimDescText = Line(root, -446);
        popup.BuildClaim(root);
    });

    void Pay() => claimReward?.Invoke();

    void ShowOpened(bool isOpened)
    {
        // The title and the chest aren't in this list; they are seen from the start, while the
        // rest waits for the opened chest.
        foreach (var part in (Component[])[btnClaim, runeRoot.transform, claimDescText, congratsText, runeDescText])
            part.gameObject.SetActive(isOpened);
    }

    void PlayTitlePop()
    {
        // Ends a pop left from an earlier showing, which would go on scaling the same titles as
        // the new one.
        titlePop.Kill();
        titleHomeScales ??= [.. titleRoots.Select(static title => title.LocalScale)];
        titlePop = Tween.Sequence().LinkTo(this);
        foreach (var (title, scale) in titleRoots.Zip(titleHomeScales))
        {
            title.Scaled(0).gameObject.SetActive(true);
            // All pops are inserted at time 0, so several titles would grow together and not in
            // turn.
            titlePop.Insert(
                0, Pop(title, scale, SlotRewardTitlePopOvershoot, SlotRewardTitlePopDuration, SlotRewardTitlePopSettleDuration));
        }
    }

    async Task ShowAsync()
    {
        // Input stays locked until the method ends, so the button can't be pressed before
        // everything is revealed.
        using var _ = LockInput();
        if (hasSourceChest)
        {
            await Pause(SlotRewardChestFlyDelay, Alive);
            await chest.MoveToCenterAsync();
        }
        SoundWrapper.Play(Sound.RewardChestOpenStart);
        // The number of rewards goes along with the call; the pause that follows is for the cells.
        await chest.OpenAsync(rewards.Count).Until(Alive);

        // The cells are still on their way out, and a claim would freeze them there.
        await Pause(TreasureChest.OpenOnlyCellsSeconds, Alive);
        SoundWrapper.Play(Sound.RewardChestOpenEnd);
        ShowOpened(true);
    }
}
