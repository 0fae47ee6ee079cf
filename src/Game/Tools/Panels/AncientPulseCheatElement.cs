/*
 * Changes the state of the Ancient Pulse event for testing and redraws the views that show it.
 * Most buttons hand a lambda to the inherited Run, while the EP buttons call the manager directly
 * and then let PlayGain update the banner and animate the open popup. Refresh redraws both the
 * banner and the event popup. The reward previews open a chest popup, and the step preview leaves
 * that to the event popup when it is already on top.
 */
namespace Orbolo;

public class AncientPulseCheatElement() : RefreshingCheatElement<AncientPulseManager>("고대의 숨결", 0x200000)
{
    /// <summary>
    /// AllSlots takes the place of a slot index in PlayGain, so it has to stay outside 0 to
    /// SlotCount - 1.
    /// </summary>
    const int SlotCount = 4, AllSlots = -1;

    /// <summary>
    /// Static, so the typed tier outlives a single panel instance. It stays text because the input
    /// field edits it and CheatSetTier receives it unparsed.
    /// </summary>
    static string seasonTier = "1";

    protected override AncientPulseManager Manager => AncientPulseManager.Instance;

    [CheatInput("티어 지정")] public string SeasonTier { get => seasonTier; set => seasonTier = value; }

    [CheatButton("리셋 + 새 시즌 시작")] public void CheatReset() => Run(static pulse => pulse.CheatReset());
    [CheatButton("+10 Energy Ball")] public void CheatAddToken10() => Run(static pulse => pulse.CheatAddTokens(10));
    [CheatButton("+100 Energy Ball")] public void CheatAddToken100() => Run(static pulse => pulse.CheatAddTokens(100));
    [CheatButton("Energy Ball 0 으로")] public void CheatClearTokens() => Run(static pulse => pulse.CheatClearTokens());
    [CheatButton("4슬롯 완주 (보상 수령까지)")] public void CheatCompleteAll() => Run(static pulse => pulse.CheatFillSlots(claimRewards: true));

    /// <summary>
    /// After the tier is applied, the field is overwritten with the tier in the user data, so it
    /// shows what was really stored and not what was typed.
    /// </summary>
    [CheatButton("티어 적용")]
    public void CheatApplyTier() => Run(seasonTier, static (pulse, tier) =>
    {
        pulse.CheatSetTier(tier);
        seasonTier = $"{pulse.UserData.SeasonTier}";
    });

    /// <summary>
    /// Step indices start at 0, so the third step of the label is index 2.
    /// </summary>
    [CheatButton("단계 보상 팝업 (S-12) - 3단계(완성)")] public void CheatStepRewardPopup3() => ShowStepRewardPopup(stepIndex: 2);
    [CheatButton("최종 보상 팝업 (S-09)")] public void CheatGrandPrizePopup() => ShowGrandPrize(isClaimed: false);
    [CheatButton("최종 보상 팝업 - 프레임 단계부터")] public void CheatFramePhasePopup() => ShowGrandPrize(isClaimed: true);
    [CheatButton("튜토리얼 초기화")] public void CheatResetTutorial() => Run(static pulse => pulse.CheatResetTutorial());
    [CheatButton("시작 팝업 다시 보기")] public void CheatResetStartPopup() => Run(static pulse => pulse.CheatResetStartPopup());

    [CheatButton("신규 유저처럼 (리셋 + 튜토리얼 + 시작 팝업)")]
    public void CheatResetAsNewUser() => Run(static pulse =>
    {
        pulse.CheatReset();
        pulse.CheatResetTutorial();
        pulse.CheatResetStartPopup();
    });

    [CheatButton("모든 슬롯  +100")] public void CheatAddAllSlotsEP100() => AddAllSlotsEP(100);
    [CheatButton("모든 슬롯  +1000")] public void CheatAddAllSlotsEP1000() => AddAllSlotsEP(1000);
    [CheatButton("모든 슬롯  +3000")] public void CheatAddAllSlotsEP3000() => AddAllSlotsEP(3000);
    [CheatButton("슬롯 1  +100")] public void CheatAddSlot1EP100() => AddSlotEP(1, 100);
    [CheatButton("슬롯 1  +1000")] public void CheatAddSlot1EP1000() => AddSlotEP(1, 1000);
    [CheatButton("슬롯 1  +3000")] public void CheatAddSlot1EP3000() => AddSlotEP(1, 3000);
    [CheatButton("슬롯 2  +100")] public void CheatAddSlot2EP100() => AddSlotEP(2, 100);
    [CheatButton("슬롯 2  +1000")] public void CheatAddSlot2EP1000() => AddSlotEP(2, 1000);
    [CheatButton("슬롯 2  +3000")] public void CheatAddSlot2EP3000() => AddSlotEP(2, 3000);
    [CheatButton("슬롯 3  +100")] public void CheatAddSlot3EP100() => AddSlotEP(3, 100);
    [CheatButton("슬롯 3  +1000")] public void CheatAddSlot3EP1000() => AddSlotEP(3, 1000);
    [CheatButton("슬롯 3  +3000")] public void CheatAddSlot3EP3000() => AddSlotEP(3, 3000);
    [CheatButton("슬롯 4  +100")] public void CheatAddSlot4EP100() => AddSlotEP(4, 100);
    [CheatButton("슬롯 4  +1000")] public void CheatAddSlot4EP1000() => AddSlotEP(4, 1000);
    [CheatButton("슬롯 4  +3000")] public void CheatAddSlot4EP3000() => AddSlotEP(4, 3000);

    protected override void Refresh()
    {
        RefreshBanner();
        OnTop<AncientPulsePopup>(static popup => popup.RedrawAll());
    }

    static void RefreshBanner() => OnBanners(static banners => banners.RedrawAncientPulseBanner());

    /// <summary>Only shows the chest; nothing is granted.</summary>
    static void ShowStepRewardPopup(int stepIndex)
    {
        // An open event popup plays the preview itself. Otherwise the step's configured rewards go
        // through the gate with packs marked unusable, and the chest opens only if at least one
        // reward comes back; with none, the button does nothing.
        if (Scene.CurrentPopup.Live() is AncientPulsePopup popup)
            popup.CheatOpenStepRewardPopupAsync(stepIndex, -1).Forget();
        else if (CollectionRewardGate.Resolve(AncientPulseConfig.GetStepRewards(stepIndex), packUsable: false) is { Count: > 0 } rewards)
            Scene.ShowPopup(nameof(RewardChestNewPopup), AncientPulseRewardParams.BuildStep(0, [.. rewards], null));
    }

    /// <summary>
    /// Unlike the step preview, this changes the manager: the pending reward is put in place first,
    /// and only then is the chest that presents it built and shown.
    /// </summary>
    void ShowGrandPrize(bool isClaimed)
    {
        Run(pulse => pulse.CheatMakePendingReward(isClaimed));
        Scene.ShowPopup(nameof(RewardChestNewPopup), AncientPulseRewardParams.BuildGrand(null));
    }

    /// <summary>
    /// Takes the slot number of the label, 1 to 4, and turns it into an index: slot 4 becomes index
    /// 3.
    /// </summary>
    void AddSlotEP(int slotNumber, int amount)
    {
        Manager.CheatAddSlotEP(slotNumber - 1, amount);
        PlayGain(slotNumber - 1, amount);
    }

    void AddAllSlotsEP(int amount)
    {
        // All slots are raised before the single PlayGain call, so one animation request covers
        // the four of them.
        for (var slot = 0; slot < SlotCount; slot++)
            Manager.CheatAddSlotEP(slot, amount);
        PlayGain(AllSlots, amount);
    }

    static void PlayGain(int slotIndex, int amount)
    {
        // These EP changes do not go through Run, so the banner is redrawn here. The popup gets
        // the gain animation in place of a plain RedrawAll.
        RefreshBanner();
        OnTop<AncientPulsePopup>(popup => popup.CheatPlayEPGainAsync(slotIndex, amount).Forget());
    }

    [Template(nameof(AncientPulseCheatElement))]
    static GameObject Build() => Panel<AncientPulseCheatElement>();
}
