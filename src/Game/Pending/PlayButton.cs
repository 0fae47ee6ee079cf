/*
 * Shows the lobby's play button and passes a tap on to the current scene. Set or SetLeague picks
 * the state and the text, and OnClick later turns that state into the game mode.
 */
namespace Orbolo;

/// <summary>Starts the next level.</summary>
public class PlayButton : CustomUIBehaviour
{
    public enum State { Normal, League }

    [Bound] internal CustomButton button = null!;

    public State CurState { get; private set; }
    public Transform? DoubleTicketTf => null;

    public void Set() => Show(State.Normal, $"Level {LevelDataManager.Instance.LastUnlockedLevelNumber}");

    public void SetLeague() => Show(State.League, "League");

    public void PlayDoubleTicketGainEffect()
    {
    }

    /// <summary>
    /// The button must be bound and contain a Label, or this throws.
    /// </summary>
    void Show(State state, string text) => (CurState, button.GetInChildren<Label>()!.Text) = (state, text);

    /// <summary>
    /// If the current scene isn't an ILevelButtonListener, the tap does nothing. The level number
    /// is read again at the tap, so it may be newer than the text.
    /// </summary>
    void OnClick() => (Scene.CurrentScene() as ILevelButtonListener)?.OnClickLevelButton(
        LevelDataManager.Instance.LastUnlockedLevelNumber, CurState == State.League ? GameMode.League : GameMode.Normal, isForceForCheat: false);

    [Template(nameof(PlayButton))]
    static GameObject Build()
    {
        var play = GameObject.Rect(nameof(PlayButton)).Add<PlayButton>();
        play.Box("button_hero_ring", 412, 124);
        play.button = play.MainButton("").Named("Play").OnClick(play.OnClick);
        return play.gameObject;
    }
}
