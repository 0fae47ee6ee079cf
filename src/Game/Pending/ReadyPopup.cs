/*
 * Shows the number of a level and a button to play it. Build wires the label and the button,
 * OnWillEnter fills the label, and OnClickPlay closes the popup with the settings for the start.
 */
namespace Orbolo;

/// <summary>The popup before a level; it offers no boosters yet.</summary>
public class ReadyPopup : BasePopupHandler
{
    public sealed record Param(Data.Level Level, GameMode GameMode);

    [Bound] internal Label levelText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        // A null param, or one of another type, leaves the number blank and doesn't throw.
        levelText.Text = $"Level {(param as Param)?.Level.levelNumber}";
        return base.OnWillEnter(param);
    }

    void OnClickPlay() =>
        Scene.ClosePopup(param: new Dictionary<string, object?> { ["isPlay"] = true, ["addMoveCount"] = 0, ["readyBoosters"] = Array.Empty<ReadyBooster>() });

    [Template(nameof(ReadyPopup))]
    static GameObject Build() => PopupFrame.Build<ReadyPopup>("", new(600, 420), (popup, body) =>
    {
        popup.levelText = body.Label("", new(56, Pal.LagoonDark), 480).At(0, 50);
        body.MainButton("Play").Named("Play").At(0, -90).OnClick(popup.OnClickPlay);
    });
}
