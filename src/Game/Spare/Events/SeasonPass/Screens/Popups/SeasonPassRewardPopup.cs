/*
 * Plays the opening of a tier's chest and the flight of its contents, and holds a second, simpler
 * popup that advertises the premium track. OnWillEnter picks and fills one of two chests and
 * starts AnimateGain, which opens it and shows the claim button. OnClickClaim starts ClaimAsync,
 * which awaits RewardAnim and then closes the popup. RewardAnim reads the cells of the chosen
 * chest, so it can run only after OnWillEnter.
 */
namespace Orbolo;

/// <summary>Opens the box of one tier, and flies its rewards into the claim button. It grants nothing.</summary>
public class SeasonPassRewardPopup : BasePopupHandler
{
    /// <param name="beforeCounts">What the player had before; only carried for the caller.</param>
    public sealed record Param(SeasonPassTierData rewardData, bool isPremium, Dictionary<string, int>? beforeCounts, string TableName);

    [Bound] internal SeasonPassRewardChest rewardChestNormal = null!, rewardChestEaster = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal Particles arriveParticle = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    SeasonPassRewardChest chest = null!;
    bool isClick;

    public override bool HandleClickOutside => false;

    public override string? PopupSoundEnter => "";

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param(var tier, var isPremium, _, var tableName))
            return Refuse(ZelqResult.Success);
        // Both chests go off first, so that only the one chosen below is seen.
        HideAll();
        rewardTitle.Init();
        chest = tableName == SeasonPassRewardChest.EasterTable ? rewardChestEaster : rewardChestNormal;
        chest.gameObject.SetActive(true);
        // Index counts from 0 and the chest is given a number from 1: the tier with index 4 is
        // passed as 5.
        chest.Initialize(tier.RewardsOf(isPremium), isPremium, tier.Index + 1, tableName);
        AnimateGain().Forget();
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        if (CanEscape() && btnClaim.gameObject.ActiveSelf)
            OnClickClaim();
    }

    public ZelqResult HideAll()
    {
        foreach (var part in (Component[])[btnClaim, rewardChestNormal, rewardChestEaster])
            part.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public void OnClickClaim()
    {
        if (!isClick)
            ClaimAsync().Forget();
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> AnimateGain()
    {
        // Outlasts the button's appearance by the half second waited below.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await chest.OpenChest();
        // Opening the chest takes no token, so the popup may be gone by now; Live covers that.
        btnClaim.Live()?.gameObject.SetActive(true);
        await Wait.Seconds(.5f, Alive);
        return ZelqResult.Success;
    }

    /// <param name="afterDelay">Milliseconds after the last arrival, unless packs are opened then.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> RewardAnim(Transform endTf, CancellationToken cancellationToken, int afterDelay)
    {
        // Stops with the caller's token or with the popup, whichever ends first. ClaimAsync passes
        // None and relies on the second.
        using var working = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, Alive);
        // Splits the visible cells: true holds the packs, which are opened in place, and false the
        // cells that fly. A key without cells gives an empty group, so neither needs a check.
        var cells = chest.GetDrawers().Where(static cell => cell.gameObject.ActiveInHierarchy)
            .ToLookup(static cell => CollectionPackItem.IsPack(cell.ItemId));
        // The clip would hold the cells in their places.
        chest.animator.Enabled = false;
        var flights = Tween.Sequence().LinkTo(this);
        // The index runs over the flying cells alone, so packs leave no gap in the timing.
        foreach (var (i, cell) in cells[false].Index())
        {
            // Bends the path to the left: from x 0 to x 4 the halfway point is 2, which becomes 0.
            var middle = (cell.transform.Position + endTf.Position) / 2;
            // Cells start a tenth of a second apart. The third, with i = 2, sets off at .2 s,
            // starts to shrink at .5 s, reaches the button at 1.2 s and has half its size at 1.5
            // s.
            _ = flights.Insert(i * .1f, Tween.Sequence()
                .Insert(0, Tween.Path(cell, [middle with { X = middle.X - 2 }, endTf.Position], 1))
                .Insert(.3f, Tween.Scale(cell, .5f, 1))
                .Call(() => Arrive(cell, isFirst: i == 0)));
        }
        await flights.Await(working.Token);
        // Milliseconds to seconds: 500 waits .5 s. Packs take the place of this pause.
        if (!cells[true].Any())
            await Wait.Seconds(afterDelay / 1000f, working.Token);
        // One at a time, as each opening is awaited before the next pack gets its turn.
        foreach (var pack in cells[true])
            await CollectionPackPresentation.FocusAndOpenAsync(pack);
        return ZelqResult.Success;
    }

    [Template(nameof(SeasonPassRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<SeasonPassRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 460);
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.arriveParticle = popup.btnClaim.Rect("Arrival").Off().Add<Particles>().Sparks(90);
        popup.rewardChestNormal = SeasonPassRewardChest.Build(root);
        popup.rewardChestEaster = SeasonPassRewardChest.Build(root).Off();
    });

    [SkipExecTimeCheck]
    async Task ClaimAsync()
    {
        // Set before the first await, so it holds when OnClickClaim returns and a second tap
        // starts no second flight.
        isClick = true;
        await RewardAnim(btnClaim.transform, CancellationToken.None, afterDelay: 500);
        if (this != null)
            Scene.CloseByNamePopup(nameof(SeasonPassRewardPopup));
    }

    /// <summary>
    /// Each cell gives a light tap and vanishes; the sparks are turned on by the first alone.
    /// </summary>
    void Arrive(RewardDrawer cell, bool isFirst)
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (isFirst)
            arriveParticle.gameObject.SetActive(true);
        cell.gameObject.SetActive(false);
    }
}

/// <summary>Shows what the premium track brings, until the player taps beside it.</summary>
public class BuyPremiumRewardPopup : BasePopupHandler
{
    public override bool HandleClickOutside => true;

    [Template(nameof(BuyPremiumRewardPopup))]
    static GameObject Build() => EventFrame.Start<BuyPremiumRewardPopup>(
        SeasonPassLook.Look, "Activate the Premium Pass for more and better rewards!", static (popup, start) =>
        {
            SeasonPassLook.Theme(start.Scenery(), start.Title.titleText);
            SeasonPassLook.PremiumPrizes(start.Room, 540, [SeasonPassLook.BestPrizes, SeasonPassLook.MorePrizes]).FromTop(0, 128);
            // A second way out beside the tap outside.
            start.Button.OnClick(popup.OnClickClose);
        }, button: "OK", room: 270);
}
