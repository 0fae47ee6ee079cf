/*
 * Brings the Ancient Pulse event into the states that are to be pictured, one method for each
 * named screen. Each starts a fresh game through Arrive, directly or by way of Open's companions
 * OpenWith, Enter and Show, and then changes the event through its manager or by taps. Some
 * screens build on others, as NobodyLeft does on Invite and TourShoot on TourInvite, so a change
 * to the first moves the second too. The manager is changed after Arrive and, where the popup must
 * show the result, before it opens.
 */
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;

namespace Orbolo.Screens;

sealed class AncientPulseScreens : Journey
{
    static AncientPulseManager Manager => AncientPulseManager.Instance;

    [Screen("pulse-empty")]
    internal void Empty()
    {
        Arrive();
        Open();
    }

    [Screen("pulse-half", InAllShapes = true)]
    internal void Half() => OpenWith(10000, 5200, 900);

    [Screen("pulse-slot", InAllShapes = true)]
    internal void Slot() => Enter();

    [Screen("pulse-bonus")]
    internal void Bonus()
    {
        var popup = Enter();
        Tap(popup.btnShoot);
        // The gauge is switched off before its angle is set, so that the second tap shoots at
        // angle 0 and not wherever the gauge has swung to. The extra picture catches the shot 1.6
        // seconds on.
        popup.ActiveGauge.Enabled = false;
        popup.ActiveGauge.ApplyAngle(0);
        Tap(popup.btnShoot);
        Seconds(1.6f);
        Picture("pulse-bonus-shot");
        Seconds(8);
    }

    [Screen("pulse-finished")]
    internal void Finished()
    {
        Arrive();
        // All three claims come before Open, so the popup opens with nothing left to collect.
        // Treasure leaves out the last two and so still has the grand prize ahead.
        Manager.CheatFillSlots(claimRewards: true);
        Manager.ClaimGrandPrize();
        Manager.ClaimSeasonFrame();
        Open();
    }

    [Screen("pulse-guardians")]
    internal void Guardians()
    {
        var popup = OpenWith();
        var sheet = popup.Canvas!.Rect("Guardians", 2000, 2000).Add<Image>().Tinted(Tint.Hex(0x1B7A72));
        // Four guardians in rows and their four looks in columns: x runs over -264, -88, 88 and
        // 264, y over 280, 40, -200 and -440.
        for (var slot = 0; slot < 4; slot++)
        {
            for (var look = 0; look < 4; look++)
                sheet.Picture($"pulse_guardian_{slot}_{look}").At(look * 176 - 264, 280 - slot * 240).Scaled(.62f);
        }
        Seconds(.2f);
    }

    [Screen("pulse-invite")]
    internal void Invite()
    {
        Arrive();
        Tap(Open().slotItems[0].btnInvite);
        Settle();
    }

    [Screen("pulse-invite-empty")]
    internal void NobodyLeft()
    {
        Invite();
        // Asks for the active items anew on each turn, as the rejected one needs the second to go
        // away. The loop ends only when none is left.
        while (Active<AncientPulseInviteUserItem>() is [var first, ..])
        {
            Tap(first.btnReject);
            Seconds(1);
        }
    }

    [Screen("pulse-tour-invite")]
    internal void TourInvite()
    {
        Arrive();
        // Has to come before Open, so that the popup finds the tutorial still to be done;
        // TourShoot carries on from there.
        Manager.CheatResetTutorial();
        Tap(Open().slotItems[0].btnInvite);
        Seconds(2);
    }

    [Screen("pulse-tour-shoot", InAllShapes = true)]
    internal void TourShoot()
    {
        TourInvite();
        Tap(Active<AncientPulseInviteUserItem>()[0].btnAccept);
        Seconds(5);
        Tap(Find<AncientPulsePopup>().slotItems[0].btnEnter);
        Seconds(5);
    }

    [Screen("pulse-bubble")]
    internal void Bubble()
    {
        Enter().CheatShowNextBubble();
        Seconds(1);
    }

    [Screen("pulse-treasure")]
    internal void Treasure()
    {
        Arrive();
        Manager.CheatFillSlots(claimRewards: true);
        Scene.ShowPopup(nameof(AncientPulsePopup));
        Seconds(7);
    }

    [Screen("pulse-slot-reward")]
    internal void SlotReward() => Show(
        nameof(AncientPulseSlotRewardPopup),
        static () => new AncientPulseSlotRewardPopup.Param(1, AncientPulseConfig.GetStepRewards(2), null));

    [Screen("pulse-unclaimed")]
    internal void Unclaimed() => Show(nameof(AncientPulseUnclaimedPopup), static () =>
    {
        Manager.CheatFillSlots(claimRewards: false);
        return new AncientPulseUnclaimedPopup.Param(Manager.CollectPendingStepRewards(), 0, null);
    });

    [Screen("pulse-grand-prize")]
    internal void GrandPrize() => Show(nameof(AncientPulseRewardPopup), static () =>
    {
        Manager.CheatFillSlots(claimRewards: true);
        return null;
    });

    [Screen("pulse-banner-locked")]
    internal void LockedBanner() => Arrive(level: 76);

    [Screen("pulse-start-locked")]
    internal void LockedInvitation()
    {
        LockedBanner();
        Tap<AncientPulseBanner>();
        Seconds(2);
    }

    [Screen("pulse-start")]
    internal void Invitation() => Show(nameof(AncientPulseStartPopup));

    [Screen("pulse-help")]
    internal void Help() => Show(nameof(AncientPulseTutorialPopup));

    [Screen("pulse-no-balls")]
    internal void NoBalls() => Show(nameof(AncientPulseNoBallsPopup));

    [Screen("pulse-banner")]
    internal void Banner()
    {
        Arrive();
        Manager.AcceptInvite(11, 0);
        Seconds(6);
    }

    void Arrive(int level = 90) => Begin(new() { Level = level, Date = "2027-03-15 12:00" });

    /// <summary>
    /// The parameter comes as a function because it may use the manager, and that has to wait until
    /// Arrive has begun the game.
    /// </summary>
    void Show(string name, Func<object?>? param = null)
    {
        Arrive();
        Scene.ShowPopup(name, param?.Invoke());
        Seconds(6);
    }

    AncientPulsePopup Open()
    {
        Scene.ShowPopup(nameof(AncientPulsePopup));
        var popup = WaitFor<AncientPulsePopup>();
        Seconds(3);
        return popup;
    }

    /// <summary>
    /// Gives each slot, in order, a partner and its points: for (300, 5200), slot 0 gets number 11
    /// and 300 points, slot 1 number 12 and 5200. Without points the slots stay as they are.
    /// Pending step rewards are collected before the popup opens, so they aren't still waiting
    /// there.
    /// </summary>
    AncientPulsePopup OpenWith(params int[] points)
    {
        Arrive();
        Manager.CheatAddTokens(58);
        foreach (var (slot, amount) in points.Index())
        {
            Manager.AcceptInvite(11 + slot, slot);
            Manager.CheatAddSlotEP(slot, amount);
        }
        Manager.CollectPendingStepRewards();
        return Open();
    }

    AncientPulsePopup Enter()
    {
        var popup = OpenWith(300, 5200);
        Tap(popup.slotItems[1].btnEnter);
        Seconds(3);
        return popup;
    }
}
