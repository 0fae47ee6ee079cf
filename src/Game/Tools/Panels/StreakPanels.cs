/*
 * Puts three events into chosen states: a win streak, a sum of used coins, and a climb with steps,
 * ropes and tiers. Each panel fetches its manager's Instance anew on each use, and its texts and
 * inputs show the manager's current values. The cheats call the manager and redraw nothing from
 * here, so any update of open screens is up to the manager.
 */
namespace Orbolo;

public class ToTheMoonCheatElement() : GameCheatElement("투더문", 0x10)
{
    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => ToTheMoonDebugGUI.IsVisible; set => ToTheMoonDebugGUI.Switch(value); }

    /// <summary>
    /// Worked out on each read, so it follows the manager's level instead of keeping an old one.
    /// </summary>
    [CheatText] public string UnlockLevelInfo => $"현재 오픈레벨: {Manager.UnlockLevel}";

    [CheatButton("투더문 리셋")] public void CheatReset() => Manager.ResetEvent(dataSync: true);
    [CheatButton("연승 1로 설정")] public void SetStreak1() => Manager.OnClickCheat(1);
    [CheatButton("연승 7로 설정")] public void SetStreak7() => Manager.OnClickCheat(7);
    /// <summary>
    /// Goes to a static of the manager's class, not to the event's data, so the streak is left as
    /// it is.
    /// </summary>
    [CheatButton("오픈레벨 20으로 변경")] public void SetUnlockLevel20() => ToTheMoonManager.UnlockLevelOverrideForTest = 20;
    [CheatButton("오픈레벨 65로 변경")] public void SetUnlockLevel65() => ToTheMoonManager.UnlockLevelOverrideForTest = 65;

    [Template(nameof(ToTheMoonCheatElement))]
    static GameObject Build() => Panel<ToTheMoonCheatElement>();
}

public class CarnivalMidwayCheatElement() : GameCheatElement("카니발 미드웨이", 0x1000)
{
    static CarnivalMidwayManager Manager => CarnivalMidwayManager.Instance;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => CarnivalMidwayDebugGUI.IsVisible; set => CarnivalMidwayDebugGUI.Switch(value); }

    /// <summary>
    /// Without a user record there is no coin sum to show, and CurrentTier is not read either. A
    /// record with 150 coins at tier 2 shows both numbers.
    /// </summary>
    [CheatText] public string TierInfo => Manager.UserData is { } record
        ? $"티어: {Manager.CurrentTier}  (누적코인: {record.usedCoin})"
        : "티어: N/A";
    [CheatText] public string UnlockLevelInfo => $"현재 오픈레벨: {Manager.UnlockLevel}";

    [CheatButton("누적코인 +10")] public void CheatAddUsedCoin10() => Manager.CheatAddUsedCoin(10);
    [CheatButton("누적코인 +100")] public void CheatAddUsedCoin100() => Manager.CheatAddUsedCoin(100);
    [CheatButton("오픈레벨 20으로 변경")] public void SetUnlockLevel20() => CarnivalMidwayManager.UnlockLevelOverrideForTest = 20;
    [CheatButton("오픈레벨 65로 변경")] public void SetUnlockLevel65() => CarnivalMidwayManager.UnlockLevelOverrideForTest = 65;

    [Template(nameof(CarnivalMidwayCheatElement))]
    static GameObject Build() => Panel<CarnivalMidwayCheatElement>();
}

public class WipeUpCheatElement() : GameCheatElement("쓱싹 리프트", 0x80000)
{
    static WipeUpManager Manager => WipeUpManager.Instance;

    /// <summary>
    /// The range in the label is a hint for the person typing: a number reaches the manager as
    /// typed, and other text never gets there.
    /// </summary>
    [CheatInput("스텝 점프 (0~10)")]
    public string Step { get => $"{Manager.UserData.clearedStep}"; set => WithNumber(value, Manager.CheatJumpToStep); }

    /// <summary>
    /// Sets the number of ropes outright, unlike the button that breaks one.
    /// </summary>
    [CheatInput("남은 기회 (1~3)")]
    public string LifeRope { get => $"{Manager.UserData.lifeRope}"; set => WithNumber(value, Manager.CheatSetLifeRope); }

    [CheatInput("티어 (1~4)")]
    public string Tier { get => $"{Manager.UserData.tier}"; set => WithNumber(value, Manager.CheatSetTier); }

    [CheatButton("리셋")] public void CheatReset() => Manager.CheatReset();
    [CheatButton("+1 점수")] public void CheatAddScore1() => Manager.CheatAddScore(1);
    [CheatButton("+5 점수")] public void CheatAddScore5() => Manager.CheatAddScore(5);
    [CheatButton("+25 점수")] public void CheatAddScore25() => Manager.CheatAddScore(25);
    /// <summary>
    /// Reports a failed level instead of writing a lower number, so whatever else the manager does
    /// on a failure happens too.
    /// </summary>
    [CheatButton("밧줄 1개 끊기")] public void CheatBreakRope() => Manager.OnLevelFailed(isEligiblePlay: true);
    [CheatButton("완주 처리")] public void CheatCompleteSeason() => Manager.CheatCompleteSeason();

    [Template(nameof(WipeUpCheatElement))]
    static GameObject Build() => Panel<WipeUpCheatElement>();
}
