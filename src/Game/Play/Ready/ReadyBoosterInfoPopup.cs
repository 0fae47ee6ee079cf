/*
 * Builds a static help popup with a card for each booster in ShownOrder, and an OK button that
 * closes it.
 */
namespace Orbolo;

/// <summary>Tells what the three boosters do.</summary>
public class ReadyBoosterInfoPopup : BasePopupHandler
{
    /// <summary>By type.</summary>
    static readonly string[] uses =
    [
        "Choose from three bubbles for every shot.",
        "Puts a magic bomb on the board. Hit it to blast the bubbles around it.",
        "Puts a water balloon on the board. Hit it to wash bubbles away.",
    ];

    public override void OnClickClose() => Scene.CloseImmediate();

    [Template(nameof(ReadyBoosterInfoPopup))]
    static GameObject Build() => PopupFrame.Build<ReadyBoosterInfoPopup>("Boosters", new(600, 780), (popup, body) =>
    {
        // Place sets the height and type picks the words: magicbomb comes first at y = 216 but
        // takes uses[1]. The next cards stand at 44 and -128.
        foreach (var (place, type) in ReadyBooster.ShownOrder.Index())
        {
            var card = body.Card(536, 156).At(0, 216 - place * 172);
            card.Icon($"icon_{type}_l", 112).At(-192, 2);
            card.Label(ReadyBooster.GetText(type)!, TextLook.Heading, 360).Aligned(TextAlign.Left).At(66, 42);
            card.Label(uses[(int)type], TextLook.Label, 360, lines: 3).Aligned(TextAlign.TopLeft).At(66, -24);
        }
        body.Button("OK", width: 280).At(0, -294).OnClick(popup.OnClickClose);
    });
}
