/*
 * Slides a card out of the banner in time with the guardians' loop. Arm, Disarm, OnEnable and the
 * banner's Redraw lead to Refresh, which subscribes to the loop's events or drops them.
 * MatchGuideAfterCharacterGrows decides which event counts: the head's appearing, or its full size
 * plus a gap. Either way TryShowPanel checks the conditions again, and ShowPanel fills the card
 * from the slot of the same index. Ball and panel share one bubble, and ReleaseBubble gives it
 * back to the ball.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>While slots are empty, a card slides out beside each guardian of the banner: with its partner, or with an invitation.</summary>
public sealed class AncientPulseMatchIdle : Component
{
    /// <summary>What the card takes to slide in or out.</summary>
    const float SlideSeconds = .3f;

    [Bound] internal BannerTextBubble bubble = null!;

    /// <summary>On the card while the panel isn't.</summary>
    [Bound] internal GameObject guideBody = null!;
    [Bound] internal GameObject panelBody = null!, profileRoot = null!, inviteRoot = null!;
    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label nameText = null!;
    [Bound] internal Button button = null!;

    AncientPulseBanner? banner;
    AncientPulseBannerIdle? characterIdle;
    Tween pendingShow;

    /// <summary>The guardian for which the card waits, and how long it may stay. One call serves for all of them.</summary>
    int pendingIndex;
    float pendingHold;
    [NotCopied] Action? showPending;

    /// <summary>The lobby allows it.</summary>
    bool isArmed;

    /// <summary>It follows the guardians.</summary>
    bool isRunning;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    public void Arm()
    {
        isArmed = true;
        Refresh();
    }

    public void Disarm()
    {
        isArmed = false;
        Refresh();
    }

    public void Refresh()
    {
        // When the guide isn't allowed, an open card goes at once. When only the need has ended,
        // the next case stops following but leaves an open card alone.
        if (!isArmed || !IsActiveAndEnabled)
        {
            Stop();
            HidePanel();
        }
        else if (!Manager.ShouldShowMatchGuide)
        {
            Stop();
        }
        else if (!isRunning && characterIdle != null)
        {
            // Without isRunning, repeated calls would subscribe again and handle each guardian
            // several times.
            characterIdle.CharacterShown += OnCharacterShown;
            characterIdle.CharacterGrown += OnCharacterGrown;
            isRunning = true;
        }
    }

    public void Stop()
    {
        if (isRunning && characterIdle != null)
        {
            characterIdle.CharacterShown -= OnCharacterShown;
            characterIdle.CharacterGrown -= OnCharacterGrown;
        }
        // Cleared so that a later Refresh can subscribe again.
        isRunning = false;
        pendingShow.Kill();
    }

    internal static AncientPulseMatchIdle Build(BannerView view)
    {
        var guide = view.Add<AncientPulseMatchIdle>();
        guide.bubble = view.SpeechBubble(BannerSide.Left, out var room, 196, 68);
        guide.guideBody = room.Icon(AncientPulseLook.Ball, 44).gameObject;
        var panel = room.Rect("Panel", 172, 60).Add<Image>().Tinted(Tint.Clear);
        guide.panelBody = panel.gameObject;
        guide.button = panel.Add<Button>();
        guide.button.Look = ControlLook.None;

        var partner = panel.Rect("Partner", 0, 0);
        guide.profileRoot = partner.gameObject;
        guide.profile = partner.PlayerPicture(46).At(-54, 0);
        guide.nameText = partner.Label("", new(21, Pal.Ink), 108).At(30, 0);
        guide.nameText.gameObject.GetOrAdd<PremiumTextHelper>().shortenName = true;

        var invite = panel.Rect("Empty", 0, 0);
        guide.inviteRoot = invite.gameObject;
        invite.Icon("round_leaf", 46).At(-54, 0).Mark("plus", Tone.Green, 34).At(0, 1);
        invite.Label("Invite", new(24, Pal.Ink), 108).At(30, 0);
        return guide;
    }

    protected override void OnCreate()
    {
        banner = GetInParents<AncientPulseBanner>(includeInactive: true);
        // Inactive objects count, because Redraw switches the guardians off while the banner is
        // locked.
        characterIdle = banner.Live()?.GetInChildren<AncientPulseBannerIdle>(includeInactive: true);
        if (characterIdle == null)
            DebugWrapper.LogError("[AncientPulse] 매칭 유도 패널: 배너 캐릭터 연출(AncientPulseBannerIdle)을 못 찾아 패널이 나오지 않는다.");
        if (banner != null)
            button.OnClick(banner.OnClickMatchGuide);
        ReleaseBubble();
    }

    protected override void OnEnable() => Refresh();

    protected override void OnDisable()
    {
        Stop();
        ReleaseBubble();
    }

    void OnCharacterShown(int index, float untilHide, float hide)
    {
        // The card must be gone when the head is. With 2.3 s until hiding and 0.2 s of hiding, it
        // slides out from 2.2 to 2.5; less 0.3 for sliding in, it holds for 1.9 s. If the hiding
        // takes longer than the slide, both begin together.
        if (!MatchGuideAfterCharacterGrows)
            TryShowPanel(index, Math.Min(untilHide, untilHide + hide - SlideSeconds) - SlideSeconds);
    }

    void OnCharacterGrown(int index, float untilShrink)
    {
        if (!MatchGuideAfterCharacterGrows)
            return;
        // A negative setting counts as no gap.
        var gap = Math.Max(0, MatchGuideCharacterGap);
        // Killed before the index and the hold change, since the waiting call reads them only when
        // it fires.
        pendingShow.Kill();
        pendingIndex = index;
        // Gap and slide are needed at both ends: of 2 s with a gap of 0.1, 2 - (0.1 + 0.3) * 2
        // leaves 1.2.
        pendingHold = untilShrink - (gap + SlideSeconds) * 2;
        pendingShow = Tween.Call(gap, showPending ??= () => TryShowPanel(pendingIndex, pendingHold)).LinkTo(this);
    }

    void TryShowPanel(int index, float hold)
    {
        if (!isRunning)
            return;
        // The need may have ended since the last Refresh. A missing slot or a busy lobby, in
        // contrast, only skips this turn, and the next guardian tries again.
        if (!Manager.ShouldShowMatchGuide)
            Stop();
        else if (Manager.GetSlot(index) is { } slot && RewardLobby.Page.Live() is { IsLobbyIdle: true })
            ShowPanel(slot, Math.Max(0, hold));
        else
            HidePanel();
    }

    void ShowPanel(SlotData slot, float hold)
    {
        guideBody.SetActive(false);
        panelBody.SetActive(true);
        bubble.Show(hold, holdsPopups: false);
        profileRoot.SetActive(slot.IsMatched);
        inviteRoot.SetActive(!slot.IsMatched);
        if (slot.IsMatched)
            profile.Show(nameText, Manager.GetSlotProfile(slot.Index));
    }

    void HidePanel()
    {
        // A bubble that shows the ball stays as it is; only the panel is closed.
        if (panelBody.ActiveSelf)
            ReleaseBubble();
    }

    void ReleaseBubble()
    {
        panelBody.SetActive(false);
        guideBody.SetActive(true);
        bubble.HideImmediate();
    }
}
