namespace Orbolo;

/// <summary>The menu of a paused level. It decides nothing itself: who opened it acts on what it closes with.</summary>
public class PausePopupHandler : BasePopupHandler
{
    public enum PAUSE_RESULT { STAY = 0, RETRY = 1, QUIT = 2 }

    [Bound] internal SettingHandler settingHandler = null!;
    [Bound] internal CustomButton btnQuit = null!, btnRetry = null!, btnResume = null!;

    protected override void OnCreate()
    {
        btnQuit.OnClick(OnClickQuit);
        btnRetry.OnClick(OnClickRetry);
        btnResume.OnClick(OnClickOutside);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return Redraw();
    }

    public ZelqResult Redraw()
    {
        settingHandler.Redraw();
        ChangeStyles(Coordinate.PC.Live() is { GameMode: GameMode.Normal, currentLevel: { } level }
            ? level.difficultyType
            : Common.DifficultyType.Normal);
        // The id itself opens the account, so it stays out of the log.
        if (Define.IsEngineEditor || Profile.IsEnableCheat)
            ZelqLogger.Log(Device.SignIn.FB.IsLoggedIn ? "FB.UserId=(hidden)" : "FB.AccessToken == null");
        return ZelqResult.Success;
    }

    public void OnClickRetry() => Scene.CloseImmediate(PAUSE_RESULT.RETRY);

    public void OnClickQuit() => Scene.CloseImmediate(PAUSE_RESULT.QUIT);
}
