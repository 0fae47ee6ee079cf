/*
 * Passes one tier on to a free and a premium reward cell, and shows by rail and curtain whether it
 * is reached. SetData binds the tier and sets the look at once, OnTierUp fades the curtain when
 * the tier is reached, and Abandon releases what both cells borrowed. SetData must come before
 * OnTierUp, which reads rewardData.
 */
namespace Orbolo;

/// <summary>One tier in the list of the pass.</summary>
public class SeasonPassScrollViewItem : CustomUIBehaviour
{
    [Bound] internal SeasonPassRewardHolder free = null!, premium = null!;
    [Bound] internal SeasonPassTierHolder tierHolder = null!;
    [Bound] internal Image curtain = null!, rail = null!;

    SeasonPassTierData rewardData = null!;

    public SeasonPassRewardHolder FreeData => free;

    bool IsOpened => SeasonPassManager.Instance.IsSeenReached(rewardData);

    public ZelqResult SetData(SeasonPassTierData? data, SeasonPassPopup parent)
    {
        if (!Validator.Validate(data is not null, "SeasonPassScrollViewItem.SetData :: data is null", out var refusal))
            return refusal;
        rewardData = data;
        ShowTier();
        // A fade begun by OnTierUp could still be running and would overwrite the alpha set next.
        Tweens.Kill(curtain);
        curtain.Alpha = IsOpened ? 0 : SeasonPassLook.CurtainAlpha;
        free.Setup(data, isPremium: false, parent);
        return premium.Setup(data, isPremium: true, parent);
    }

    public ZelqResult OnTierUp()
    {
        ShowTier();
        // Also runs for a row reached earlier, where the curtain is at 0 already and nothing
        // visible changes.
        if (IsOpened)
            Tween.Alpha(curtain, 0, .3f);
        free.OnTierUp();
        return premium.OnTierUp();
    }

    /// <summary>
    /// The free cell's poses show no padlock, so there is nothing to open there.
    /// </summary>
    public ZelqResult AnimateUnlockPremiumPass() => premium.AnimUnlockPremiumPass();

    public ZelqResult Abandon()
    {
        free.Abandon();
        return premium.Abandon();
    }

    void ShowTier()
    {
        tierHolder.Setup(rewardData.Index + 1, IsOpened);
        rail.gameObject.SetActive(IsOpened);
    }

    [Template(nameof(SeasonPassScrollViewItem))]
    static GameObject Build()
    {
        var row = GameObject.Rect(nameof(SeasonPassScrollViewItem)).rect.Sized(EventPage.Width, SeasonPassPopup.ScrollItemHeight)
            .Add<SeasonPassScrollViewItem>();
        row.curtain = SeasonPassLook.Curtain(row);
        row.Rect("Groove").Upright(28).Add<Image>().Tinted(KeyColour.Grape.Line).Untouchable();
        // The rail is 18 wide over a groove of 28, and ShowTier hides it for tiers not reached,
        // which leaves the bare groove.
        row.rail = row.Rect("Rail").Upright(18).Add<Image>().Tinted(KeyColour.Honey.Light).Untouchable();
        row.tierHolder = SeasonPassTierHolder.Build(row);
        row.free = SeasonPassRewardHolder.Build(row, isPremium: false);
        row.premium = SeasonPassRewardHolder.Build(row, isPremium: true);
        return row.gameObject;
    }
}
