/*
 * Tells the player that the last season has ended, with its number in the text. ShowEnd puts the
 * number in the third place of a tuple, and OnWillEnter takes it from there and writes it into the
 * label that Build has bound.
 */
namespace Orbolo;

/// <summary>Says that a season is over.</summary>
public class SeasonPassInfoPopup : BasePopupHandler
{
    [Bound] internal Label description = null!;

    internal static void ShowEnd()
    {
        var pass = SeasonPassManager.Instance;
        Scene.ShowPopup(nameof(SeasonPassInfoPopup), (false, "", pass.LastSeasonNumber));
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Null or another tuple type is refused before the label is touched.
        if (param is not ValueTuple<bool, string, int>(_, _, var season))
            return Refuse(ZelqResult.Success);
        description.Write("Season {0} is over! New season will start soon!", season);
        return ZelqResult.Success;
    }

    [Template(nameof(SeasonPassInfoPopup))]
    static GameObject Build() => EventFrame.Start<SeasonPassInfoPopup>(SeasonPassLook.Look, "", (popup, start) =>
    {
        popup.description = start.Message;
        SeasonPassLook.Theme(start.Scenery(), title: null, isOfSeasonBefore: true);
        start.Button.OnClick(popup.OnClickClose);
    }, button: "OK");
}
