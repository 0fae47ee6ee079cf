/*
 * Shows the endless bonus as the closing row of the pass, locked or open by IsClearAllTier.
 * SetData puts the row straight into its present state, while OpenAnimationAsync plays the change
 * from locked to open and calls ShowState near its end. ShowState sets the text, the flare and
 * whether the main button works, and raises the "new" badge until MarkViewed has recorded a visit.
 * Taps on the open row go to the SeasonPassPopup given to SetData.
 */
namespace Orbolo;

public class EndlessBonusBadgeInitializer() : RedDotInitializer(EndlessBonusPopup.BadgePath);

/// <summary>The last row: locked until all tiers are reached, then the way to the endless bonus.</summary>
public class SeasonPassScrollViewEndlessBonusItem : Component
{
    public const float Height = 330;
    const string ClosedDescription = "Clear all stages and unlock this Endless Bonus!";
    const string OpenedDescription = "Keep collecting keys to get rewards you want with your Premium Pass!";
    const string NewBadgeKey = "EndlessBonus/New", ViewedPlayerPrefsKey = "ENDLESS_BONUS_UNLOCKED_VIEWED";
    /// <summary>
    /// With 10 keys the cheapest default rewards, at 5 and 10, are within reach.
    /// </summary>
    const int KeysWorthADot = 10;

    [Bound] internal Image curtain = null!;
    [Bound] internal Label description = null!;
    [Bound] internal CustomButton btnMain = null!, btnOpen = null!;
    [Bound] internal GameObject bgFlare = null!;
    [Bound] internal Animator animator = null!, boxAnimator = null!;

    SeasonPassPopup parent = null!;

    static bool IsUnlocked => SeasonPassManager.Instance.IsClearAllTier;

    /// <summary>
    /// Writes the mark before removing the badge, so that a later ShowState finds the mark and does
    /// not add the badge again.
    /// </summary>
    public static ZelqResult MarkViewed()
    {
        Preferences.SetInt(ViewedPlayerPrefsKey, 1);
        return BadgeWrapper.TryRemoveAndUpdate(NewBadgeKey);
    }

    /// <summary>
    /// Sets everything at once, without the opening animation: an unlocked row has no curtain and
    /// no padlock, a locked one has both and hides the Open button. It must run before a tap, as
    /// OnClick needs parent.
    /// </summary>
    public ZelqResult SetData(SeasonPassPopup parent)
    {
        this.parent = parent;
        ShowState();
        btnOpen.gameObject.SetActive(IsUnlocked);
        curtain.Alpha = IsUnlocked ? 0 : SeasonPassLook.CurtainAlpha;
        animator.Play(IsUnlocked ? "lockOff" : "lockIdle");
        if (SeasonPassManager.Instance.UserData.endlessBonusKeys >= KeysWorthADot)
            BadgeWrapper.TryAddAndUpdate(EndlessBonusPopup.BadgePath);
        return ZelqResult.Success;
    }

    public ZelqResult OpenAnimation()
    {
        OpenAnimationAsync().Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenAnimationAsync()
    {
        // Held through both waits, until the method ends, so the lock covers the whole opening.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        animator.Play("lockShake");
        await Wait.Seconds(.5f, Alive);
        // The shake lasts .5 seconds, as long as the wait before this line. The unlock clip takes
        // .4, so the padlock is gone before the second wait of .5 ends.
        animator.Play("unlock");
        SoundWrapper.Play(SeasonPassLook.LockedSound);
        if (IsUnlocked)
            _ = Tween.Alpha(curtain, 0, .3f);
        await Wait.Seconds(.5f, Alive);
        SoundWrapper.Play("icon_add");
        EffectHandler.CreateEffect("CheckEffect", transform).Live()?.Scaled(2).transform.Position = btnOpen.transform.Position;
        // Called only now so that the text and the flare change after the padlock has gone, not
        // while it still shakes.
        ShowState();
        boxAnimator.Play("on");
        StartButtonScale();
        return ZelqResult.Success;
    }

    public void StartButtonScale()
    {
        SoundWrapper.Play("common_button");
        btnOpen.gameObject.SetActive(true);
        // The button must be active before it is enlarged, as SetData hides it while the row is
        // locked.
        btnOpen.transform.CustomEnlarge(1);
    }

    public void OnClick() => parent.OnClickShowEndlessPopup();

    public void OnClickClosed()
    {
        SoundWrapper.Play(SeasonPassLook.LockedSound);
        animator.Play("lockShake");
    }

    internal static SeasonPassScrollViewEndlessBonusItem Build(Component content)
    {
        var row = content.Rect("Endless bonus", EventPage.Width, Height).Off().Add<SeasonPassScrollViewEndlessBonusItem>();
        row.curtain = SeasonPassLook.Curtain(row);
        var card = row.Box("card_honey", 640, 280);
        row.btnMain = card.AsButton().OnClick(row.OnClick);
        // While the row is locked, ShowState makes the button not interactable, so its taps come
        // here and shake the padlock instead of opening the popup.
        row.btnMain.onClickNotInteractable.Add(row.OnClickClosed);
        row.bgFlare = card.Rays(280, KeyColour.Honey.Base).At(-200, 0).gameObject;
        row.boxAnimator = card.Icon("pass_endless_chest", 190).At(-200, 0).Add<Animator>()
            .State("idle")
            .State("on", new Clip(.4f).Scale((0, 1), (.15f, 1.2f), (.4f, 1, Ease.OutBack)));
        // The clips below find the padlock by this name, so the two must change together.
        card.Icon("icon_lock_l", 76).At(-130, -64).Named("Padlock");
        // Two states hold a pose, for SetData: the padlock at full size or at none. The other two
        // move, for the taps and the opening, and "unlock" ends at size 0, the pose of "lockOff".
        row.animator = row.Add<Animator>()
            .State("lockIdle", new Clip().Part("Padlock").Scale((0, 1)))
            .State("lockOff", new Clip().Part("Padlock").Scale((0, 0)))
            .State("lockShake", new Clip(.5f).Part("Padlock").Angle((0, 0), (.1f, 15), (.2f, -15), (.3f, 15), (.4f, -15), (.5f, 0)))
            .State("unlock", new Clip(.4f).Part("Padlock").Scale((0, 1), (.15f, 1.35f), (.4f, 0)));
        card.Words("Endless Bonus", 42, KeyColour.Honey, 380).At(104, 88);
        row.description = card.Label("", TextLook.Body with { Size = 24 }, 380, lines: 3).At(104, 10);
        row.btnOpen = card.Button("Open", Tone.Green, 220, 72).At(104, -80).OnClick(row.OnClick);
        row.btnOpen.RedDotFor<EndlessBonusBadgeInitializer>();
        return row;
    }

    void ShowState()
    {
        description.Write(IsUnlocked ? OpenedDescription : ClosedDescription);
        bgFlare.SetActive(IsUnlocked);
        btnMain.Interactable = IsUnlocked;
        // The mark's presence is what counts, not its value. Until MarkViewed writes it, each pass
        // through here on an open row asks for the badge again.
        if (IsUnlocked && !Preferences.Has(ViewedPlayerPrefsKey))
            BadgeWrapper.TryAddAndUpdate(NewBadgeKey);
    }
}
