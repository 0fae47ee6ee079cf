/*
 * Shows a paused level's menu with switches for sound and music and three ways out. Build wires
 * each button to a method: the switches flip a setting in QNSoundHelper and redraw, while Resume,
 * Retry and Quit close the popup at once. ShowSwitches also runs on entry, so the buttons match
 * the current settings from the start.
 */
using ZelqModule.QNSound;

namespace Orbolo;

/// <summary>The menu of a paused level.</summary>
public class PausePopupHandler : BasePopupHandler
{
    public enum PAUSE_RESULT { STAY = 0, RETRY = 1, QUIT = 2 }

    [Bound] internal CustomButton sound = null!;
    [Bound] internal CustomButton music = null!;

    /// <summary>
    /// Closes without a value, so the opener gets no PAUSE_RESULT here, not STAY.
    /// </summary>
    internal void Resume() => Scene.CloseImmediate();

    internal void Retry() => Scene.CloseImmediate(PAUSE_RESULT.RETRY);

    internal void Quit() => Scene.CloseImmediate(PAUSE_RESULT.QUIT);

    internal void SwitchSound()
    {
        QNSoundHelper.EnableSFX = !QNSoundHelper.EnableSFX;
        ShowSwitches();
    }

    internal void SwitchMusic()
    {
        QNSoundHelper.EnableBGM = !QNSoundHelper.EnableBGM;
        // Comes after the flip, so that it works with the new setting.
        Director.BGMSetting();
        ShowSwitches();
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return ShowSwitches();
    }

    ZelqResult ShowSwitches()
    {
        // Relies on Build having added a CanvasGroup to both buttons; full opacity means on, 0.4
        // means off.
        sound.Get<CanvasGroup>()!.Alpha = QNSoundHelper.EnableSFX ? 1 : 0.4f;
        music.Get<CanvasGroup>()!.Alpha = QNSoundHelper.EnableBGM ? 1 : 0.4f;
        return ZelqResult.Success;
    }

    [Template("PausePopup")]
    static GameObject Build() => PopupFrame.Build<PausePopupHandler>("Pause", new(520, 560), (popup, body) =>
    {
        popup.sound = body.RoundButton("sound", size: 84).At(-64, 150).OnClick(popup.SwitchSound);
        popup.music = body.RoundButton("music", size: 84).At(64, 150).OnClick(popup.SwitchMusic);
        popup.sound.Add<CanvasGroup>();
        popup.music.Add<CanvasGroup>();
        body.MainButton("Play on").At(0, 24).OnClick(popup.Resume);
        body.Button("Try again", Tone.Blue, 300).At(0, -92).OnClick(popup.Retry);
        body.Button("Leave", Tone.Red, 300).At(0, -192).OnClick(popup.Quit);
    });
}
