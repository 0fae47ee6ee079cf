/*
 * Changes the state of the tidy mart event through its manager, for testing. Simple cheats pass a
 * lambda to the inherited Run, while those with a result to check or a second place to redraw call
 * the manager themselves. Refresh redraws the event's popup when that is on top.
 */
namespace Orbolo;

public class TidyMartCheatElement() : RefreshingCheatElement<TidyMartManager>("깔끔마트", 0x4000)
{
    protected override TidyMartManager Manager => TidyMartManager.Instance;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => TidyMartDebugGUI.IsVisible; set => TidyMartDebugGUI.Switch(value); }

    [CheatInput("스테이지 점프 (1~10)")]
    public string Stage
    {
        // Read from the user data on each call, so the field shows the stage that a jump, reset or
        // clear has led to.
        get => $"{Manager.UserData.currentStage}";
        set => Run(value, static (mart, stage) => mart.CheatJumpToStage(stage, grantRewards: true));
    }

    [CheatButton("리셋")]
    public void CheatReset()
    {
        Manager.CheatReset();
        // The banner lies outside the popup, so Refresh does not reach it and it is redrawn
        // separately.
        OnBanners(static banners => banners.RedrawTidyMartBanner());
        Refresh();
    }

    [CheatButton("+1 토큰")] public void CheatAddToken1() => Run(static mart => mart.CheatAddTokens(1));
    [CheatButton("+10 토큰")] public void CheatAddToken10() => Run(static mart => mart.CheatAddTokens(10));
    [CheatButton("+100 토큰")] public void CheatAddToken100() => Run(static mart => mart.CheatAddTokens(100));
    [CheatButton("현재 스테이지 초기화")] public void CheatResetStage() => Run(static mart => mart.CheatResetCurrentStage());

    [CheatButton("현재 스테이지 클리어")]
    public void CheatClearStage()
    {
        // With the popup on top the clear goes through the popup; otherwise the manager clears the
        // stage directly and grants the rewards.
        if (Scene.CurrentPopup.Live() is TidyMartPopup popup)
            popup.CheatTriggerStageClear();
        else
            Manager.CheatClearStage(grantRewards: true);
    }

    [CheatButton("보드 꽉 채우기(Stuck)")]
    public void CheatMakeBoardStuck()
    {
        // False means that the stage has fewer kinds than cells, so no stuck board can be made; a
        // toast says so and nothing is redrawn.
        if (Manager.CheatMakeBoardStuck())
            Refresh();
        else
            Cheats.Toast("이 스테이지는 종류 수가 칸 수보다 적어 스턱 보드를 만들 수 없습니다.");
    }

    [CheatButton("리셋+튜토리얼 초기화")] public void CheatResetTutorial() => Run(static mart => mart.CheatResetTutorial());

    protected override void Refresh() => OnTop<TidyMartPopup>(static popup => popup.CheatRefresh());

    [Template(nameof(TidyMartCheatElement))]
    static GameObject Build() => Panel<TidyMartCheatElement>();
}
