/*
 * Draws the lobby's start button and passes its click on to the lobby. Set dresses it for the last
 * unlocked level and SetLeague for the league; both end in Show, which stores CurState.
 * OnClickButton later reads that state to decide which mode to ask the lobby for. The double
 * ticket has its own place on the button and its own effect.
 */
namespace Orbolo;

/// <summary>The lobby's great button: it begins the next level, or the league's stage.</summary>
public class PlayButton : Component
{
    public enum State { Normal = 0, League = 1 }

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Image bg = null!, bgInner = null!;

    /// <summary>The mark of a hard level.</summary>
    [Bound] internal Image skull = null!;

    [Bound] internal Label levelNumber = null!;
    [Bound] internal GameObject doubleTicket = null!;
    [Bound] internal DoubleTicketIcon doubleTicketIcon = null!;

    /// <summary>
    /// Changes only in Show, so look and click behaviour switch together. Before the first call it
    /// is Normal.
    /// </summary>
    public State CurState { get; private set; }
    public Transform DoubleTicketTf => doubleTicket.transform;
    public DoubleTicketIcon DoubleTicketIconComponent => doubleTicketIcon;

    protected override void OnCreate() => btn.Clicked.Add(OnClickButton);

    public ZelqResult Set()
    {
        ZelqLogger.Log("PlayButton.Set");
        var number = LevelDataManager.Instance.LastUnlockedLevelNumber;
        // A Hard level gets the hard ring and a skull; a difficulty without a case of its own gets
        // the normal ring and a null mark.
        var (ring, mark) = (Common.DifficultyType)LevelDataManager.Instance.GetDifficulty(number) switch
        {
            Common.DifficultyType.Hard => ("btn_bg_level_hard", "icon_hardlevel_l"),
            Common.DifficultyType.SuperHard => ("btn_bg_level_superhard", "icon_superhardlevel_l"),
            _ => ("btn_bg_level_n", null),
        };
        // The sprite is tried only when there is a mark. If it can't be found the skull is hidden,
        // so no earlier picture stays behind.
        skull.Shown(mark is not null && skull.TrySprite(mark));
        return Show(State.Normal, ring, "btn_green_m", Tone.Green, LevelKit.TitleOf(number, GameMode.Normal));
    }

    public ZelqResult SetLeague()
    {
        ZelqLogger.Log("PlayButton.SetLeague");
        skull.Shown(false);
        return Show(State.League, "btn_level_championsleague", "btn_yellow_m", Tone.Yellow, LevelKit.TitleOf(0, GameMode.League));
    }

    ZelqResult Show(State state, string ring, string plate, Tone letters, string caption)
    {
        CurState = state;
        bg.TrySprite(ring);
        bgInner.TrySprite(plate);
        RtlTextHelper.SetText(levelNumber, caption);
        // The letters take the tone of the plate, green for a level and yellow for the league, so
        // the two arguments must be chosen as a pair.
        levelNumber.Material = letters.Letters();
        doubleTicketIcon.SetPlacement(DoubleTicketIcon.IconPlacement.LevelScenePlayButton);
        return ZelqResult.Success;
    }

    public void OnClickButton()
    {
        // The click counts only while the lobby is the current scene; anywhere else it is dropped.
        if (Scene.CurrentScene() is not LevelSceneHandler lobby)
            return;
        // The level number is read anew at the click, so it follows the latest unlocked level and
        // not the one that Set wrote. The league has no number of its own here and passes -1.
        if (CurState == State.League)
            lobby.OnClickLevelButton(-1, GameMode.League, false);
        else
            lobby.OnClickLevelButton(LevelDataManager.Instance.LastUnlockedLevelNumber, GameMode.Normal, false);
    }

    public ZelqResult PlayDoubleTicketGainEffect()
    {
        doubleTicket.SetActive(true);
        doubleTicketIcon.SetPlacement(DoubleTicketIcon.IconPlacement.LevelScenePlayButton);
        // Finishes a punch that is still running, so that quick repeats begin from the scale of 1
        // and don't build on each other.
        Tweens.Complete(transform);
        Tween.PunchScale(this.Scaled(1), .15f, .4f, vibrato: 6, elasticity: .5f);
        return ZelqResult.Success;
    }

    [Template(nameof(PlayButton))]
    static GameObject Build()
    {
        var play = GameObject.Rect(nameof(PlayButton)).rect.Sized(400, 128).Add<PlayButton>();
        play.bg = play.Box("btn_bg_level_n", 400, 128).Named("Play");
        play.btn = play.bg.AsButton();
        // Being 16 smaller each way than the ring of 400 by 128, the plate leaves a rim of 8 on
        // every side.
        play.bgInner = play.bg.Box("btn_green_m", 384, 112);
        play.levelNumber = play.bgInner.Label("", new(50, Pal.White, Outline: Tone.Green), 320).At(0, 5);
        play.skull = play.bg.Icon("icon_hardlevel_l", 76).At(-182, 46).Off();
        // A place without size at the button's upper right; switching it on or off takes the
        // ticket icon inside along.
        play.doubleTicket = play.bg.Rect("Ticket place", 0, 0).At(184, 46).gameObject;
        play.doubleTicketIcon = DoubleTicketIcon.Build(play.doubleTicket.transform, DoubleTicketIcon.IconPlacement.LevelScenePlayButton);
        return play.gameObject;
    }
}
