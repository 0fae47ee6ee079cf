namespace ZelqPlatform.BandChest;

/// <summary>One of the three chests: closed, glowing while it can be taken, or open.</summary>
public class BandChestRewardInPopup : Component
{
    const float FloatDuration = 2, FloatHeight = 50, RewardGap = 60;
    const int RewardsInRow = 3;

    [Bound] internal GameObject chestOpen = null!, chestClose = null!, claimed = null!, lightObj = null!;
    [Bound] internal CustomButton claimButton = null!;
    [Bound] internal ChestTooltipHandler tooltip = null!;

    [NotCopied] List<RewardInfo> rewards = [];
    [NotCopied] Action? onClickClaim;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (GamepadInput.PointerUp)
            tooltip.HideByOutsideTap();
    }

    /// <summary>Where a reward floats out: they stand in groups of three.</summary>
    public static float OffsetOf(int index, int count)
    {
        var place = index % RewardsInRow;
        return RewardGap * (place - (Math.Min(place + count - index, RewardsInRow) - 1) / 2f);
    }

    public ZelqResult InitializeTooltip(List<RewardInfo> rewards)
    {
        this.rewards = CollectionRewardGate.Resolve(rewards) ?? [];
        return tooltip.Init(rewards);
    }

    public ZelqResult SetView(bool didClaim, bool canClaim, Action? onClickClaim)
    {
        this.onClickClaim = onClickClaim;
        chestOpen.SetActive(didClaim);
        claimed.SetActive(didClaim);
        chestClose.SetActive(!didClaim);
        lightObj.SetActive(canClaim);
        claimButton.SetShown(canClaim);
        return ZelqResult.Success;
    }

    /// <summary>The chest jumps, springs open and lets its rewards float out.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> PlayOpenAnim()
    {
        SoundWrapper.Play("icon_add");
        claimButton.SetShown(false);
        _ = Tween.PunchScale(chestClose.transform, .2f, .9f, vibrato: 3).LinkTo(this);
        await Wait.Seconds(1, Alive);
        QNSoundHelper.Play(BandChestLook.OpenSound);
        SetView(didClaim: true, canClaim: false, null);
        foreach (var (i, reward) in rewards.Index())
        {
            var drawer = PoolWrapper.GetItem<Orbolo.RewardDrawer>(Orbolo.RewardDrawer.PoolName, transform).Data!;
            drawer.DrawNewReward(reward);
            drawer.At(0, 110).Scaled(.75f);
            _ = drawer.transform.DoFloatAndFadeOut(FloatDuration, FloatHeight, openPack: false, popOffset: new(OffsetOf(i, rewards.Count), 0, 0))
                .OnComplete(() => Destroy(drawer.gameObject));
            await Wait.Seconds(.1f, Alive);
        }
        await Wait.Seconds(1, Alive);
        return ZelqResult.Success;
    }

    void OnClickClaim() => onClickClaim?.Invoke();

    void OnClickBoxIcon()
    {
        SoundWrapper.Play("common_button");
        if (tooltip.IsActive)
            tooltip.Hide();
        else if (tooltip.IsValid)
            tooltip.Show();
    }

    /// <summary>For templates. It stands on its place.</summary>
    internal static BandChestRewardInPopup Build(Component parent, int number, float size)
    {
        var view = parent.Rect($"Chest {number}", 0, 0).Add<BandChestRewardInPopup>();
        var light = view.Rect("Light", 0, 0).At(0, size * .4f);
        light.Rays(size * 2.2f, KeyColour.Honey.Light);
        light.Twinkles(size, size);
        view.lightObj = light.gameObject;
        view.chestOpen = view.Icon($"teamchest_open_{number}", size).At(0, size / 2).Off().gameObject;
        var closed = view.Icon($"teamchest_closed_{number}", size).At(0, size * .42f);
        closed.AsButton().OnClick(view.OnClickBoxIcon);
        view.chestClose = closed.gameObject;
        view.claimed = view.Picture("teamchest_taken").At(size * .4f, 22).Off().gameObject;
        view.claimButton = view.Button("Claim", Tone.Yellow, 144, 60).At(0, 10).OnClick(view.OnClickClaim);
        view.tooltip = view.Rect("Tooltip", 0, 0).At(0, size * .8f).Add<ChestTooltipHandler>();
        return view;
    }
}
