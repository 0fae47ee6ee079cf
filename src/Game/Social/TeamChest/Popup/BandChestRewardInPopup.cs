/*
 * Draws one chest and plays its opening. SetView puts it in a still pose and stores the claim
 * callback, and InitializeTooltip stores the rewards that later float out. PlayOpenAnim needs
 * SetRewardCount first; it starts a clip from Opening and waits for isDone, which the clip sets by
 * calling OnCompleteAnim. Build creates the parts under the names by which the clip finds them.
 */
namespace ZelqPlatform.BandChest;

/// <summary>One of the three chests: closed, glowing while it can be taken, or open.</summary>
public class BandChestRewardInPopup : Component
{
    const float FloatDuration = 2, FloatHeight = 50, RewardGap = 60, OpenAnimTimeout = 5, SpringSeconds = 1;
    const int RewardsInRow = 3;
    const string Ready = "popupRewardIdle", Open1 = "popupRewardOpen1", Open2 = "popupRewardOpen2";

    [Bound] internal GameObject chestOpen = null!, claimed = null!, chestClose = null!, goalScore = null!, lightObj = null!;
    [Bound] internal CustomButton claimButton = null!;
    [Bound] internal ChestTooltipHandler tooltip = null!;
    [Bound] internal Animator animator = null!;

    internal bool enabledTooltip = true;

    bool isDone;
    int rewardCount;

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
        // The last row is centred on what it holds. With five rewards, indexes 0 to 2 give -60, 0
        // and 60; index 3 has place 0 in a row of two, so 60 * (0 - .5) = -30, and index 4 gives
        // 30.
        var place = index % RewardsInRow;
        return RewardGap * (place - (Math.Min(place + count - index, RewardsInRow) - 1) / 2f);
    }

    public ZelqResult InitializeTooltip(List<RewardInfo> rewards)
    {
        if (!Validator.Validate(tooltip != null, "BandChestRewardInPopup.InitializeTooltip :: tootip is null"))
            return ZelqResult.Failure;
        // The rewards that float out are the ones the gate resolves, with an empty list in place
        // of null, while the tooltip gets the list as it was passed in.
        this.rewards = CollectionRewardGate.Resolve(rewards) ?? [];
        return tooltip.Init(rewards);
    }

    /// <summary>The still pose; it cuts an opening short.</summary>
    public ZelqResult SetView(bool didClaim, bool canClaim, Action? onClickClaim)
    {
        this.onClickClaim = onClickClaim;
        // The clips change the scale and visibility of both chest parts, so the animator is
        // switched off before they are set. The scales are reset because a clip cut short leaves
        // them at some value in between, such as .85.
        animator.Enabled = false;
        chestOpen.transform.LocalScale = chestClose.transform.LocalScale = Vector3.One;
        chestOpen.SetActive(didClaim);
        claimed.SetActive(didClaim);
        chestClose.SetActive(!didClaim);
        goalScore.SetActive(!didClaim);
        lightObj.SetActive(canClaim);
        claimButton.SetShown(canClaim);
        return ZelqResult.Success;
    }

    public ZelqResult SetRewardCount(int count)
    {
        rewardCount = count;
        return ZelqResult.Success;
    }

    /// <summary>The chest jumps and springs open.</summary>
    /// <param name="isPrevOpen">Its rewards float out too.</param>
    public Task PlayOpenAnim(bool isPrevOpen)
    {
        isDone = false;
        // The count is 0 until SetRewardCount is called, and then nothing plays and the returned
        // task is already complete. A count of 1 plays the smaller swell, a higher one the larger.
        if (Assertion.Fails(rewardCount >= 1, $"BandChestRewardInPopup.PlayOpenAnim :: ArgumentException rewardCount: {rewardCount}"))
            return Task.CompletedTask;
        animator.Enabled = true;
        animator.SetTrigger(rewardCount == 1 ? Open1 : Open2);
        SoundWrapper.Play("icon_add");
        // The time limit ends the wait if OnCompleteAnim never comes, for example because SetView
        // switched the animator off midway.
        var opened = Deadline.Until(() => isDone, OpenAnimTimeout, Alive);
        return isPrevOpen ? Wait.All(opened, SimplifyMultiAnimGain(Alive)) : opened;
    }

    public void PlayOpenBoxSound() => QNSoundHelper.Play(BandChestLook.OpenSound);

    public void OnCompleteAnim() => isDone = true;

    async Task<ZelqResult> SimplifyMultiAnimGain(CancellationToken cancellationToken)
    {
        // Waits until the clip swaps the closed chest for the open one, so the rewards rise from
        // an open chest. Three rewards take 1 + 3 * .1 + 1 = 2.3 seconds, and none takes 1; the
        // floats themselves are not awaited.
        await Wait.Seconds(SpringSeconds, cancellationToken);
        ShowClaimed();
        foreach (var (i, reward) in rewards.Index())
        {
            var drawer = PoolWrapper.GetItem<Orbolo.RewardDrawer>(Orbolo.RewardDrawer.PoolName, transform).Data;
            drawer.DrawNewReward(reward);
            drawer.At(0, 110).Scaled(.75f);
            _ = drawer.transform.DoFloatAndFadeOut(
                FloatDuration, FloatHeight, openPack: false, popOffset: new(OffsetOf(i, rewards.Count), 0, 0))
                .OnComplete(() => Destroy(drawer.gameObject));
            await Wait.Seconds(.1f, cancellationToken);
        }
        if (rewards.Count > 0)
            await Wait.Seconds(1, cancellationToken);
        return ZelqResult.Success;
    }

    void ShowClaimed()
    {
        claimButton.SetShown(false);
        goalScore.SetActive(false);
        claimed.SetActive(true);
    }

    void OnClickClaim() => onClickClaim?.Invoke();

    void OnClickBoxIcon()
    {
        if (!enabledTooltip || !tooltip.IsValid)
            return;
        SoundWrapper.Play("common_button");
        if (tooltip.IsActive)
            tooltip.Hide();
        else
            tooltip.Show();
    }

    /// <param name="swell">How far the open chest overshoots its size.</param>
    static Clip Opening(float swell)
    {
        // The clip lasts 1.4 seconds: the swap and the sound come at 1, the end call at 1.4. It
        // calls the two methods by name, so they must stay on this component. Both parts have
        // scale .85 at the swap, which hides the change; the open one then swells and settles at
        // 1.
        var clip = new Clip(SpringSeconds + .4f).Call(SpringSeconds, nameof(PlayOpenBoxSound))
            .Call(SpringSeconds + .4f, nameof(OnCompleteAnim));
        clip.Part("Closed").Scale((0, 1), (.25f, 1.15f), (.5f, .95f), (.75f, 1.15f), (SpringSeconds, .85f))
            .Active((0, 1), (SpringSeconds, 0));
        clip.Part("Open").Active((0, 0), (SpringSeconds, 1))
            .Scale((SpringSeconds, .85f), (SpringSeconds + .15f, swell), (SpringSeconds + .4f, 1));
        return clip;
    }

    /// <summary>For templates. It stands on its place, above the sign of its goal.</summary>
    internal static BandChestRewardInPopup Build(Component parent, int number, float size, float signY)
    {
        var view = parent.Rect($"Chest {number}", 0, 0).Add<BandChestRewardInPopup>();
        var light = view.Rect("Light", 0, 0).At(0, size * .4f);
        light.Rays(size * 2.2f, KeyColour.Honey.Light);
        light.Twinkles(size, size);
        view.lightObj = light.gameObject;
        view.chestOpen = view.Icon($"teamchest_open_{number}", size).At(0, size / 2).Named("Open").Off().gameObject;
        // "Closed" here and "Open" above are the part names that Opening animates, so they must be
        // changed together. The tooltip's click handler sits on the closed picture and goes away
        // with it.
        var closed = view.Icon($"teamchest_closed_{number}", size).At(0, size * .42f).Named("Closed");
        closed.AsButton().OnClick(view.OnClickBoxIcon);
        view.chestClose = closed.gameObject;
        view.claimed = view.Picture("teamchest_taken").At(0, signY).Off().gameObject;
        view.goalScore = view.Box("toast", 92, 48).At(0, signY).Named("Goal").gameObject;
        view.claimButton = view.Button("Claim", Tone.Yellow, 144, 60).At(0, 10).OnClick(view.OnClickClaim);
        view.tooltip = view.Rect("Tooltip", 0, 0).At(0, size * .8f).Add<ChestTooltipHandler>();
        view.animator = view.Add<Animator>().State(Ready).TriggerState(Open1, Opening(1.1f)).TriggerState(Open2, Opening(1.25f));
        view.animator.Enabled = false;
        return view;
    }
}
