/*
 * Starts the visual effects of the Ancient Pulse popup and of its lobby banner, and lets two
 * sliders reshape the panel's own button grid. The popup effects go through PlayOnPopup, which
 * runs them only while that popup is on top and otherwise logs a refusal. The banner effect makes
 * its own checks in CheatCollectEffect. The slider values are static and shared by all instances,
 * whereas the measured grid width belongs to one instance; ApplyButtonSize combines them on start,
 * on activation and after each slider change.
 */
namespace Orbolo;

/// <summary>Replays the presentations of the open temple. A label's bracket names the view that its preview needs.</summary>
public class AncientPulseVfxCheatElement() : GameCheatElement("고대의 숨결 연출", 0x400000)
{
    const int MinColumns = 1, MaxColumns = 4, MinButtonHeight = 40, MaxButtonHeight = 160, CollectPreviewTokenCount = 5;
    const string CollectLabel = "Energy Ball 적립";

    /// <summary>
    /// Static, so a chosen layout carries over to the next panel instance. Both start values lie
    /// within the slider limits.
    /// </summary>
    static int columns = 2, buttonHeight = 90;

    /// <summary>Negative until it is measured.</summary>
    float gridWidth = -1;

    [CheatIntSlider("버튼 열 수", MinColumns, MaxColumns)]
    public int ButtonColumns
    {
        get => columns;
        set
        {
            // The clamp also guards the arithmetic in ApplyButtonSize, which divides by this value
            // and so needs at least 1.
            columns = Math.Clamp(value, MinColumns, MaxColumns);
            ApplyButtonSize();
        }
    }

    [CheatIntSlider("버튼 높이", MinButtonHeight, MaxButtonHeight)]
    public int ButtonHeight
    {
        get => buttonHeight;
        set
        {
            buttonHeight = Math.Clamp(value, MinButtonHeight, MaxButtonHeight);
            ApplyButtonSize();
        }
    }

    [CheatButton("[ZoomOut] 소환 VFX-01")]
    public void CheatSummon() => PlayOnPopup("소환", static popup => popup.CheatPlaySummonAsync().Forget());

    [CheatButton("[ZoomOut] 슬롯 변동 화살표")]
    public void CheatChangedArrow() => PlayOnPopup("변동 화살표", static popup => popup.CheatShowChangedArrow());

    [CheatButton("[ZoomOut] 룬 던지기 슬롯1 VFX-10")] public void CheatRuneThrowSlot1() => PlayRuneThrow(1);
    [CheatButton("[ZoomOut] 룬 던지기 슬롯2 VFX-10")] public void CheatRuneThrowSlot2() => PlayRuneThrow(2);
    [CheatButton("[ZoomOut] 룬 던지기 슬롯3 VFX-10")] public void CheatRuneThrowSlot3() => PlayRuneThrow(3);
    [CheatButton("[ZoomOut] 룬 던지기 슬롯4 VFX-10")] public void CheatRuneThrowSlot4() => PlayRuneThrow(4);

    [CheatButton("[ZoomOut] 4룬 공명 VFX-11")]
    public void CheatResonance() => PlayOnPopup("4룬 공명", static popup => popup.CheatPlayResonanceAsync().Forget());

    [CheatButton("[ZoomOut] ZoomIn 진입 VFX-02 (실제 진입)")]
    public void CheatEnterSlot() => PlayOnPopup("ZoomIn 진입", static popup => popup.CheatEnterSlotAsync().Forget());

    [CheatButton("[ZoomIn] ZoomOut 복귀")]
    public void CheatExitSlot() => PlayOnPopup("ZoomOut 복귀", static popup => popup.CheatExitSlotAsync().Forget());

    [CheatButton("[공통] 진화 VFX-08")]
    public void CheatStageUp() => PlayOnPopup("진화", static popup => popup.CheatPlayStageUpAsync().Forget());

    [CheatButton("[ZoomIn] 에너지 발사 VFX-03·06")]
    public void CheatShot() => PlayOnPopup("에너지 발사", static popup => popup.CheatPlayShotAsync().Forget());

    [CheatButton("[ZoomIn] 메가 보너스 VFX-04·05")]
    public void CheatMegaBonus() => PlayOnPopup("메가 보너스", static popup => popup.CheatPlayMegaBonusAsync().Forget());

    [CheatButton("[ZoomIn] 게이지 스윙 켜기/끄기")]
    public void CheatGaugeSwing() => PlayOnPopup("게이지 스윙", static popup => popup.CheatToggleGaugeSwing());

    [CheatButton("[ZoomIn] 배율 변경 칸 숫자")]
    public void CheatSegmentValue() => PlayOnPopup("칸 숫자 변경", static popup => popup.CheatPlaySegmentValueChangeAsync().Forget());

    [CheatButton("[ZoomIn] 단계 보상 떠오름 VFX-09")]
    public void CheatStepRewardFloat() => PlayOnPopup("단계 보상 떠오름", static popup => popup.CheatPlayStepRewardFloatAsync().Forget());

    [CheatButton("[ZoomIn] 완충 → S-12 → 룬 던지기 VFX-10")]
    public void CheatSlotComplete() => PlayOnPopup("완충 연출", static popup => popup.CheatPlaySlotCompleteAsync().Forget());

    [CheatButton("[공통] 말풍선 (누를 때마다 다음)")]
    public void CheatBubble() => PlayOnPopup("말풍선", static popup => popup.CheatShowNextBubble());

    [CheatButton("[로비] Energy Ball 적립 VFX-13")]
    public void CheatCollectEffect()
    {
        // The checks run from the outside in: lobby, then no popup, then banner. Each has its own
        // message, so the log tells which condition failed. A missing banner fails the pattern
        // just as an inactive or locked one does.
        if (Cheats.Lobby.Live() is not { } lobby)
            Refuse(CollectLabel, "로비(레벨 씬)에서만 재생된다");
        else if (Scene.CurrentPopup != null)
            Refuse(CollectLabel, "팝업을 모두 닫아야 배너가 보인다");
        else if (lobby.OverlayHandler.ancientPulseBanner.Live() is not { IsActiveAndEnabled: true, IsLockedPreview: false } banner)
            Refuse(CollectLabel, "로비에 열린 고대의 숨결 배너가 없다");
        else
        {
            // A count that is already 1 or more is kept. Only a smaller one is replaced by the
            // preview count of 5, and that is written to the manager itself.
            if (AncientPulseManager.Instance.AddedTokenCount < 1)
                AncientPulseManager.Instance.AddedTokenCount = CollectPreviewTokenCount;
            banner.ShowCollectEffect(1).Forget();
        }
    }

    public override void OnActivate() => ApplyButtonSize();

    protected override void OnStart() => ApplyButtonSize();

    /// <summary>
    /// Divides a fixed total width among the chosen number of columns, so more columns make
    /// narrower buttons and the grid keeps its width.
    /// </summary>
    void ApplyButtonSize()
    {
        // Inactive children are searched too, so a hidden grid is found; without any grid there is
        // nothing to size.
        if (GetInChildren<GridLayout>(includeInactive: true).Live() is not { } grid)
            return;
        var gap = grid.Spacing.X;
        // Measured once, before LimitCount and CellSize are overwritten below, because it needs
        // the grid's initial values. Two cells of 300 with a gap of 10 give (300 + 10) * 2 - 10 =
        // 610.
        if (gridWidth < 0)
            gridWidth = (grid.CellSize.X + gap) * grid.LimitCount - gap;
        grid.Limit = GridLimit.Columns;
        grid.LimitCount = columns;
        // The gaps between columns come off first. With a width of 610 and a gap of 10, four
        // columns give (610 - 30) / 4 = 145 for each cell.
        grid.CellSize = new((gridWidth - gap * (columns - 1)) / columns, buttonHeight);
        // The panel is laid out before its parent, so that the parent arranges its children by the
        // new size.
        Layout.Rebuild(gameObject.rect);
        if (transform.Parent is RectTransform parent)
            Layout.Rebuild(parent);
    }

    /// <summary>
    /// Takes the slot number of the label, 1 to 4; the popup gets the index, one lower.
    /// </summary>
    static void PlayRuneThrow(int slotNumber) =>
        PlayOnPopup($"룬 던지기 (슬롯 {slotNumber})", popup => popup.CheatPlayRuneThrowAsync(slotNumber - 1).Forget());

    static void PlayOnPopup(string label, Action<AncientPulsePopup> play)
    {
        // The type test covers both an empty screen and another popup on top; in either case the
        // effect is not started and the reason is logged.
        if (Scene.CurrentPopup.Live() is AncientPulsePopup popup)
            play(popup);
        else
            Refuse(label, "고대의 숨결 화면이 맨 위에 떠 있지 않다");
    }

    static void Refuse(string label, string reason) => EngineLog.Warning($"[AncientPulse 치트] {label} — {reason}");

    [Template(nameof(AncientPulseVfxCheatElement))]
    static GameObject Build() => Panel<AncientPulseVfxCheatElement>();
}
