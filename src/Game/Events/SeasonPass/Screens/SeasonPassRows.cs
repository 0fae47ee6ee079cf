/*
 * Holds the two kinds of row in the pass's list: a tier with its free and premium cells, and the
 * endless bonus. For a tier, SetData sets the state at once, while OnTierUp animates from what was
 * shown before; both pass the call on to the two reward holders. The bonus row follows
 * IsClearAllTier, and carries a New badge until MarkViewed stores that it was seen.
 */
namespace Orbolo;

/// <summary>One tier in the list of the pass.</summary>
public class SeasonPassScrollViewItem : CustomUIBehaviour
{
    [Bound] internal SeasonPassRewardHolder free = null!, premium = null!;
    [Bound] internal SeasonPassTierHolder tierHolder = null!;
    [Bound] internal Image curtain = null!, rail = null!;

    SeasonPassTierData rewardData = null!;

    bool IsOpened => SeasonPassManager.Instance.IsSeenReached(rewardData);

    public ZelqResult SetData(SeasonPassTierData data, SeasonPassPopup parent)
    {
        rewardData = data;
        ShowTier();
        // The row can be given another tier while its curtain is still fading; without this the
        // old tween would overwrite the alpha set next.
        Tweens.Kill(curtain);
        // Alpha runs from 0 to 1, so a tier not yet reached gets a light shade of about .2.
        curtain.Alpha = IsOpened ? 0 : 50 / 255f;
        free.Setup(data, isPremium: false, parent);
        return premium.Setup(data, isPremium: true, parent);
    }

    public ZelqResult OnTierUp()
    {
        ShowTier();
        // A row opened earlier has its curtain at 0 already, so the fade shows only on newly
        // opened ones.
        if (IsOpened)
            Tween.Alpha(curtain, 0, .3f);
        free.OnTierUp();
        return premium.OnTierUp();
    }

    public ZelqResult AnimateUnlockPremiumPass() => premium.AnimUnlockPremiumPass();

    public ZelqResult Abandon()
    {
        free.Abandon();
        return premium.Abandon();
    }

    void ShowTier()
    {
        // Index counts from 0, the number shown from 1.
        tierHolder.Setup(rewardData.Index + 1, IsOpened);
        rail.gameObject.SetActive(IsOpened);
    }

    [Template(nameof(SeasonPassScrollViewItem))]
    static GameObject Build()
    {
        var row = GameObject.Rect(nameof(SeasonPassScrollViewItem)).rect.Sized(EventPage.Width, SeasonPassPopup.ScrollItemHeight).Add<SeasonPassScrollViewItem>();
        row.curtain = SeasonPassLook.Curtain(row);
        row.Rect("Groove").Upright(28).Add<Image>().Tinted(KeyColour.Grape.Line).Untouchable();
        // Lies within the wider groove. ShowTier switches only the rail, so a tier not yet reached
        // shows the empty groove.
        row.rail = row.Rect("Rail").Upright(18).Add<Image>().Tinted(KeyColour.Honey.Light).Untouchable();
        row.tierHolder = SeasonPassTierHolder.Build(row);
        row.free = SeasonPassRewardHolder.Build(row, isPremium: false);
        row.premium = SeasonPassRewardHolder.Build(row, isPremium: true);
        return row.gameObject;
    }
}

/// <summary>The last row: locked until all tiers are reached, then the way to the endless bonus.</summary>
public class SeasonPassScrollViewEndlessBonusItem : Component
{
    public const float Height = 330;

    const string ClosedDescription = "Clear all stages and unlock this Endless Bonus!";
    const string OpenedDescription = "Keep collecting keys to get rewards you want with your Premium Pass!";
    const string NewBadgeKey = "EndlessBonus/New", ViewedPlayerPrefsKey = "ENDLESS_BONUS_UNLOCKED_VIEWED";

    [Bound] internal Image curtain = null!;
    [Bound] internal Label description = null!;
    [Bound] internal CustomButton btnMain = null!, btnOpen = null!;
    [Bound] internal GameObject bgFlare = null!, lockIcon = null!;

    SeasonPassPopup parent = null!;

    static bool IsUnlocked => SeasonPassManager.Instance.IsClearAllTier;

    public ZelqResult SetData(SeasonPassPopup parent)
    {
        // Kept for OnClick, so SetData has to run before the row can be tapped.
        this.parent = parent;
        description.Write(IsUnlocked ? OpenedDescription : ClosedDescription);
        btnOpen.gameObject.SetActive(IsUnlocked);
        bgFlare.SetActive(IsUnlocked);
        lockIcon.SetActive(!IsUnlocked);
        curtain.gameObject.SetActive(!IsUnlocked);
        // The badge is asked for only while the bonus is open and MarkViewed has not stored its
        // key.
        return IsUnlocked && !Preferences.Has(ViewedPlayerPrefsKey) ? BadgeWrapper.TryAddAndUpdate(NewBadgeKey) : ZelqResult.Success;
    }

    /// <summary>
    /// Shakes the lock on the row as it still looks closed, and after one second lets SetData
    /// switch it to open. All tiers must count as cleared by then, or SetData draws the closed
    /// state again. The screen stays locked until the method ends.
    /// </summary>
    public async Task OpenAnimationAsync(SeasonPassPopup popup)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        _ = lockIcon.transform.DoShakeLock();
        await Wait.Seconds(.5f, Alive);
        SoundWrapper.Play(SeasonPassLook.LockedSound);
        await Wait.Seconds(.5f, Alive);
        SoundWrapper.Play("icon_add");
        SetData(popup);
        _ = btnOpen.transform.CustomEnlarge(1);
        OfferEffects.Tick(btnOpen.transform);
    }

    public static ZelqResult MarkViewed()
    {
        // Without the stored key, the next SetData would add the badge again.
        Preferences.SetInt(ViewedPlayerPrefsKey, 1);
        return BadgeWrapper.TryRemoveAndUpdate(NewBadgeKey);
    }

    public void OnClick()
    {
        // The card and the Open button share this handler; a closed row answers with a sound and a
        // shake.
        if (IsUnlocked)
        {
            parent.OnClickShowEndlessPopup();
            return;
        }
        SoundWrapper.Play(SeasonPassLook.LockedSound);
        lockIcon.transform.DoShakeLock();
    }

    internal static SeasonPassScrollViewEndlessBonusItem Build(Component content)
    {
        // Built switched off, and SetData does not switch the row itself on, so its user has to.
        var row = content.Rect("Endless bonus", EventPage.Width, Height).Off().Add<SeasonPassScrollViewEndlessBonusItem>();
        row.curtain = SeasonPassLook.Curtain(row);
        var card = row.Box("card_honey", 640, 280);
        row.btnMain = card.AsButton().OnClick(row.OnClick);
        row.bgFlare = card.Rays(280, KeyColour.Honey.Base).At(-200, 0).gameObject;
        card.Icon("pass_endless_chest", 190).At(-200, 0);
        row.lockIcon = card.Icon("icon_lock_l", 76).At(-130, -64).gameObject;
        card.Words("Endless Bonus", 42, KeyColour.Honey, 380).At(104, 88);
        row.description = card.Label("", TextLook.Body with { Size = 24 }, 380, lines: 3).At(104, 10);
        row.btnOpen = card.Button("Open", Tone.Green, 220, 72).At(104, -80).OnClick(row.OnClick);
        row.btnOpen.RedDotFor<EndlessBonusBadgeInitializer>();
        return row;
    }
}
