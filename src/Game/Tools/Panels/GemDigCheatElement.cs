/*
 * Lets a tester put the gem-dig feature into a chosen state: jump to a stage, add pickaxes, clear
 * or reset. Most cheats go through the inherited Run, which changes the manager and then calls
 * Refresh, so that an open GemDigPopup redraws from the new state. With another popup or none on
 * top, Refresh does nothing.
 */
namespace Orbolo;

public class GemDigCheatElement() : RefreshingCheatElement<GemDigManager>("극지탐험", 0x400)
{
    protected override GemDigManager Manager => GemDigManager.Instance;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => GemDigDebugGUI.IsVisible; set => GemDigDebugGUI.Switch(value); }

    [CheatInput("스테이지 점프 (1~10)")]
    public string Stage
    {
        get => $"{Manager.UserData.currentStageCase}";
        set => Run(value, static (dig, stage) => dig.CheatJumpToStage(stage, grantRewards: true));
    }

    [CheatButton("리셋")]
    public void CheatReset()
    {
        // Written out instead of using Run, because the lobby banner must also be redrawn, and
        // only after the manager is reset.
        Manager.CheatReset();
        OnBanners(static banners => banners.RedrawGemDigBanner());
        Refresh();
    }

    [CheatButton("+1 곡괭이")] public void CheatAddPickaxe1() => Run(static dig => dig.CheatAddPickaxes(1));
    [CheatButton("+10 곡괭이")] public void CheatAddPickaxe10() => Run(static dig => dig.CheatAddPickaxes(10));
    [CheatButton("+100 곡괭이")] public void CheatAddPickaxe100() => Run(static dig => dig.CheatAddPickaxes(100));
    [CheatButton("현재 스테이지 초기화")] public void CheatResetStage() => Run(static dig => dig.CheatResetCurrentStage());

    [CheatButton("현재 스테이지 클리어")]
    public void CheatClearStage()
    {
        // With its popup on top, the popup is asked to clear the stage itself; otherwise the
        // manager clears it directly.
        if (Scene.CurrentPopup.Live() is GemDigPopup popup)
            popup.CheatTriggerStageClear();
        else
            Manager.CheatClearStage(grantRewards: true);
    }

    [CheatButton("리셋+튜토리얼 초기화")] public void CheatResetTutorial() => Run(static dig => dig.CheatResetTutorial());

    protected override void Refresh() => OnTop<GemDigPopup>(static popup => popup.CheatRefresh());

    [Template(nameof(GemDigCheatElement))]
    static GameObject Build() => Panel<GemDigCheatElement>();
}
